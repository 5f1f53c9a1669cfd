/*
 * Turns the score into a PNG when sharePng() is called: render() gathers pictures and font,
 * drawShareImage() paints them on the hidden canvas, and the result goes through a temporary file
 * to the share sheet. A failure on the way is caught and logged, so callers needn't wait for the
 * outcome.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { drawShareImage, imageHeight, imageWidth, shareSubject } from './share-image';

const pictureFolder = 'assets/images/socialSharingIcons';

/** Draws the score on a picture, unseen, and hands it to the device's share sheet. */
@Component({
  selector: 'qrv-share-cognitive-score',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<canvas #canvas [width]="imageWidth" [height]="imageHeight"></canvas>`,
  host: { hidden: '' },
})
export class ShareCognitiveScoreComponent {
  readonly score = input.required<string>();
  readonly isTrainingSession = input(true);
  readonly associatedKey = input<string>();

  /**
   * The template can only read members of the class, hence these copies. The canvas must have this
   * size, since the drawing uses fixed coordinates.
   */
  readonly imageWidth = imageWidth;
  readonly imageHeight = imageHeight;

  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly cloudLogService = inject(CloudLogService);
  private readonly translateService = inject(TranslateService);

  async sharePng(): Promise<void> {
    try {
      await this.render();
      const png = await new Promise<Blob | null>((resolve) =>
        this.canvas().nativeElement.toBlob(resolve, 'image/png'),
      );
      // toBlob() gives null when it can't encode the canvas; throwing sends that to the log like
      // other failures.
      if (!png) throw new Error('The picture is empty');
      const path = await this.mobileDeviceService.savePngBlobToTemporaryFile(png);
      await this.mobileDeviceService.shareImageWithPath(path, '');
    } catch (error) {
      // Not everything thrown is an Error, and a plain object put into the text would read [object
      // Object].
      const reason = error instanceof Error ? error.message : JSON.stringify(error);
      this.cloudLogService.logError(`The score was not shared: ${reason}`);
    }
  }

  async render(): Promise<void> {
    const subject = shareSubject(this.isTrainingSession(), this.associatedKey());
    // All three load at once, and if one fails nothing is drawn. Weight and family of the font
    // must match those that drawShareImage() sets; the size doesn't matter for finding the face.
    const [picture, logo] = await Promise.all([
      loadPicture(subject.picture),
      loadPicture('logIntroSolvaro@3x.png'),
      // A canvas doesn't wait for fonts.
      document.fonts.load('800 66px Butler'),
    ]);
    // instant() doesn't wait for translations: a key that isn't loaded comes back as it is and
    // would be drawn.
    const translate = (key: string): string => this.translateService.instant(key);
    drawShareImage(this.canvas().nativeElement.getContext('2d')!, {
      title: translate(subject.title),
      bodyTop: translate('SHARE_IMAGE_BODY_TOP'),
      bodyBottom: translate('SHARE_IMAGE_BODY_BOTTOM'),
      score: this.score(),
      hashtag: translate('SHARE_IMAGE_HASHTAG'),
      picture,
      logo,
    });
  }
}

async function loadPicture(name: string): Promise<HTMLImageElement> {
  const picture = new Image();
  picture.src = `${pictureFolder}/${name}`;
  // Waits until the picture can be painted and its natural size is known, which the drawing needs;
  // rejects when it can't be loaded.
  await picture.decode();
  return picture;
}
