import { ComponentType } from '@angular/cdk/portal';
import { MatDialog, MatDialogRef } from '@angular/material/dialog';

/** Opens a dialog over the whole window; its box says how wide it is. */
export function openFullScreenDialog<C, R = unknown>(
  dialog: MatDialog,
  component: ComponentType<C>,
  data: unknown,
  panelClass = 'taskDialogContainer',
): MatDialogRef<C, R> {
  return dialog.open(component, {
    data,
    panelClass,
    width: '100%',
    height: '100%',
    // Without these two the dialog service keeps it narrow.
    maxWidth: '100vw',
    maxHeight: '100vh',
    ariaLabelledBy: 'dialogTitle dialogText',
  });
}
