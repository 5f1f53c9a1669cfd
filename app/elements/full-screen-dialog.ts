import { ComponentType } from '@angular/cdk/portal';
import { MatDialog, MatDialogConfig, MatDialogRef } from '@angular/material/dialog';

/** As long as the second half of a double click may take, and the last taps of a game that has just ended. */
const unreadMs = 500;

/** Opens a dialog over the whole window; its box says how wide it is. */
export function openFullScreenDialog<C, R = unknown>(
  dialog: MatDialog,
  component: ComponentType<C>,
  data: unknown,
  panelClass = 'taskDialogContainer',
  options: Pick<MatDialogConfig, 'closeOnNavigation'> = {},
): MatDialogRef<C, R> {
  const dialogRef = dialog.open<C, unknown, R>(component, {
    ...options,
    data,
    panelClass,
    width: '100%',
    height: '100%',
    // Without these two the dialog service keeps it narrow.
    maxWidth: '100vw',
    maxHeight: '100vh',
    ariaLabelledBy: 'dialogTitle dialogText',
  });
  keepFromHastyAnswers(dialogRef);
  return dialogRef;
}

/** What a user began before the dialog came must not answer it, unread: neither taps nor a key that is held. */
function keepFromHastyAnswers(dialogRef: MatDialogRef<unknown>): void {
  let isUnread = true;
  dialogRef.addPanelClass('unreadDialog');
  setTimeout(() => {
    isUnread = false;
    dialogRef.removePanelClass('unreadDialog');
  }, unreadMs);
  dialogRef.keydownEvents().subscribe((event) => {
    const isPress = event.key === 'Enter' || event.key === ' ';
    if (isPress && (isUnread || event.repeat)) event.preventDefault();
  });
}
