// Goes into the bundles of a watched build: when the task has been built anew, its page or frame loads again.
const stampAddress = new URL('../timestamp.txt', (document.currentScript as HTMLScriptElement).src);
const readStamp = async () => (await fetch(stampAddress, { cache: 'no-store' })).text();

const loaded = readStamp();
setInterval(async () => {
  const [old, now] = await Promise.all([loaded, readStamp()]);
  if (now && now !== old) location.reload();
}, 1000);

export {};
