import { ComponentType } from '@angular/cdk/portal';
import { DestroyRef, inject, Injectable } from '@angular/core';
import { MatDialog, MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { DialogComponent, DialogData } from '../../elements/dialog.component';
import { openFullScreenDialog } from '../../elements/full-screen-dialog';
import { RoutesSequenceService } from '../sequence/routes-sequence.service';

/** Dialogs of the screen that provides this. They go with it, and what should follow them goes too. */
@Injectable()
export class ScreenDialogs {
  private readonly dialog = inject(MatDialog);
  private readonly destroyRef = inject(DestroyRef);
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly router = inject(Router);
  private isShowingError = false;

  get isOpen(): boolean {
    return this.dialog.openDialogs.length > 0;
  }

  open<C, R>(
    component: ComponentType<C>,
    data: unknown,
    whenClosed: (result?: R) => void,
    panelClass?: string,
  ): MatDialogRef<C, R> {
    const dialogRef = openFullScreenDialog<C, R>(this.dialog, component, data, panelClass, {
      // The back button is refused in the middle of a sequence, and the screen then stays.
      closeOnNavigation: false,
    });
    const stopWaiting = this.destroyRef.onDestroy(() => dialogRef.close());
    dialogRef.afterClosed().subscribe((result) => {
      if (this.destroyRef.destroyed) return;
      stopWaiting();
      whenClosed(result);
    });
    return dialogRef;
  }

  /** One at a time: what else goes wrong meanwhile has the same cause. */
  showError(body: string, whenClosed: () => void = () => undefined): void {
    if (this.isShowingError) return;
    this.isShowingError = true;
    const data: DialogData = { title: 'WARNING_MESSAGE_TITLE', body, button: 'OK_BUTTON_TITLE' };
    this.open(DialogComponent, data, () => {
      this.isShowingError = false;
      whenClosed();
    });
  }

  /** For faults that leave nothing to do on this screen. */
  showLastError(body: string): void {
    this.showError(body, () => {
      if (this.routesSequenceService.isRunningSequence) void this.routesSequenceService.abort();
      else void this.router.navigate(['/']);
    });
  }
}
