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
    // The dialog service would also close it by an Escape that is still held from before.
    disableClose: true,
  });
  keepFromHastyAnswers(dialogRef);
  return dialogRef;
}

/**
 * What a user began before the dialog came must not answer it, unread: neither taps nor a key that is held. It
 * counts from when the dialog can be seen, which takes slow phones a while at the end of a game.
 */
function keepFromHastyAnswers(dialogRef: MatDialogRef<unknown>): void {
  let isUnread = true;
  dialogRef.addPanelClass('unreadDialog');
  const release = () => {
    isUnread = false;
    dialogRef.removePanelClass('unreadDialog');
  };
  requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(release, unreadMs)));
  dialogRef.keydownEvents().subscribe((event) => {
    const isAnswer = ['Enter', ' ', 'Escape'].includes(event.key);
    if (isAnswer && (isUnread || event.repeat)) event.preventDefault();
    else if (event.key === 'Escape') {
      event.preventDefault();
      dialogRef.close();
    }
  });
}
