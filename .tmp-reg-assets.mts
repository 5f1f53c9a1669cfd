import { copyAssets, writeDrawnPictures, writeTaskIcons } from '/work/main/tools/site/pictures';
import { writeTexts } from '/work/main/tools/site/texts';
process.chdir('/work/main');
copyAssets('/tmp/reg/site/browser'); writeTexts('/tmp/reg/site/browser'); await writeTaskIcons('/tmp/reg/site/browser');
