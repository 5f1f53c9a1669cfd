import { CloudLogService } from '../../core/cloud-log.service';
import { DirectoryName, FilesPlugin, nativeBridge } from '../../core/device/native-bridge';
import { errorText } from './install-errors';
import { readTar, TarEntry, TarEntryType } from './tar-reader';

export interface Unpacking {
  directory: DirectoryName;
  fileName: string;
  /** Where the content goes, in the same directory. It must be new. */
  folder: string;
  cloudLog: CloudLogService;
  /** Called when entries are written one by one, which reports progress. */
  onDecoding: () => void;
  /** In whole percent. */
  onProgress: (percent: number) => void;
}

/** Android has a program for it; elsewhere the archive is unpacked in memory. */
export async function decodeDownloadedArchive(unpacking: Unpacking): Promise<void> {
  const { cloudLog, directory, fileName, folder, onDecoding, onProgress } = unpacking;
  cloudLog.logMessage(`Trying to untar ${fileName}`);
  if (nativeBridge().platformId === 'android') return untarWithShell(unpacking);

  const files = nativeBridge().files!;
  const report = (text: string) => (error: unknown) => {
    console.error(text, error);
    cloudLog.logError(`${text}: ${errorText(error)}`);
    throw error;
  };
  const bytes = await files.readBytes(directory, fileName).catch(report('could not read file!'));
  onDecoding();
  await unpackTarBuffer(bytes, directory, folder, onProgress, files).catch(
    report('could not decode archive!'),
  );
}

async function untarWithShell({ cloudLog, directory, fileName, folder }: Unpacking) {
  const { files, shell } = nativeBridge();
  if (!shell) {
    const text = 'error: the shell plugin was not found';
    cloudLog.logError(text);
    throw text;
  }
  const run = async (commandLine: string) => {
    const result = await shell.run(commandLine);
    if (result.exitStatus === 0) return result.output;

    const [status, output] = [result.exitStatus, result.output].map((part) => JSON.stringify(part));
    console.error(`shell command output: ${result.output}`);
    cloudLog.logError(`error: shell command exit status: ${status} and output: ${output}`);
    throw result;
  };

  // Keys and file names are the app's own, so that quotes are enough here.
  const path = `${files!.addressOf(directory, '').replace('file://', '').replace(/\/$/, '')}/`;
  const [archive, target] = [fileName, folder].map((name) => `"${path}${name}"`);
  const names = await run(`tar -tf ${archive}`);
  if (!names.trim()) throw new Error('The archive is empty');
  names.split('\n').forEach(checkPath);
  // The program doesn't miss the files after a cut between two of them. A whole archive ends in zeros.
  const bytesAtEnd = await run(`tail -c 512 ${archive} | tr -d '\\0' | wc -c`);
  if (Number(bytesAtEnd) > 0) throw new Error('The archive ends too early');
  await run(`mkdir -p ${target} ; tar -voxf ${archive} -C ${target}`);
}

/** Writes the entries one after the other. Archives name each folder before what lies in it. */
export async function unpackTarBuffer(
  archive: ArrayBuffer,
  baseDirectory: DirectoryName,
  folder: string,
  onProgress: (percent: number) => void,
  files: FilesPlugin,
): Promise<void> {
  const entries = readTar(archive);
  entries.forEach((entry) => checkPath(pathOf(entry)));

  await createFolders(files, baseDirectory, folder);
  for (const [i, entry] of entries.entries()) {
    onProgress(Math.floor(((i + 1) / entries.length) * 100));
    const path = `${folder}/${pathOf(entry)}`;
    if (isMacOsExtra(entry)) continue;
    if (entry.type === TarEntryType.file) {
      await files.write(baseDirectory, path, entry.content, true);
    } else if (entry.type === TarEntryType.directory) {
      await createFolders(files, baseDirectory, path);
    } else {
      reportSkipped(entry);
    }
  }
}

function pathOf({ name, namePrefix }: TarEntry): string {
  return (namePrefix ? `${namePrefix}/${name}` : name).replace(/^\.\//, '');
}

/** Such a path would lead out of the task's folder. */
function checkPath(path: string): void {
  if (path.split('/').includes('..')) throw new Error(`The archive names a path outside: ${path}`);
}

async function createFolders(files: FilesPlugin, directory: DirectoryName, path: string) {
  const names = path.split('/').filter(Boolean);
  for (const i of names.keys()) {
    await files.createFolder(directory, names.slice(0, i + 1).join('/'));
  }
}

function isMacOsExtra({ name, namePrefix, type }: TarEntry): boolean {
  if (`${namePrefix && '/'}${name}`.includes('/._')) return true;
  if (type !== TarEntryType.file || name !== '._.') return false;
  console.log('macOS tar ._. file, ignoring!');
  return true;
}

const skippedTypes: Partial<Record<TarEntryType, string>> = {
  [TarEntryType.hardLink]: 'hard-links are not supported!',
  [TarEntryType.symbolicLink]: 'symbolic-link',
  [TarEntryType.gnuExtendedLinkName]: 'gnuExtendedLinkName',
  [TarEntryType.gnuExtendedName]: 'gnuExtendedName',
  [TarEntryType.globalExtendedHeader]: 'globalExtendedHeader is not supported!',
  [TarEntryType.extendedHeader]: 'extendedHeader',
};

function reportSkipped({ content: _, ...entry }: TarEntry): void {
  const text = skippedTypes[entry.type];
  if (text) console.log(text);
  else if (!(entry.type in TarEntryType)) {
    console.log(`unknown item type ${entry.type}`);
    console.log(JSON.stringify(entry));
  }
}
