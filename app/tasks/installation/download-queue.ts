import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { DownloadProgress, nativeBridge, NativeFile } from '../../core/device/native-bridge';
import { afterRunningFor } from '../../core/time-limit';

interface Request {
  url: string;
  fileEntry: NativeFile;
  progress: Subject<DownloadProgress>;
}

const longestSilentStartMs = 10_000;

/** Downloads one file at a time, in the order of the requests. */
@Injectable({ providedIn: 'root' })
export class DownloadService {
  private readonly queue: Request[] = [];
  private isDownloading = false;

  /** Tells the progress, and completes when the file is there. */
  downloadFile(url: string, fileEntry: NativeFile): Observable<DownloadProgress> {
    const progress = new Subject<DownloadProgress>();
    this.queue.push({ url, fileEntry, progress });
    // The caller gets to listen first.
    setTimeout(() => this.startNext());
    return progress.asObservable();
  }

  private startNext(): void {
    const request = this.isDownloading ? undefined : this.queue.shift();
    if (!request) return;

    const { url, fileEntry, progress } = request;
    const download = nativeBridge().download?.create(url, fileEntry, 'Solvaro');
    if (!download) return progress.error('There is no native download plugin');

    this.isDownloading = true;
    // A download that has begun to arrive may take as long as it needs.
    const stopWaiting = afterRunningFor(longestSilentStartMs, () => download.stop());
    const end = (tellEnd: () => void) => {
      stopWaiting();
      this.isDownloading = false;
      tellEnd();
      this.startNext();
    };
    download.start(
      () => end(() => progress.complete()),
      (error) => end(() => progress.error(error)),
      (report) => {
        stopWaiting();
        progress.next(report);
      },
    );
  }
}
