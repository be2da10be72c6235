// Hands a file to the person: a browser saves it, and the phone app offers it to other apps. Load it on demand.
import { isNativeRuntime } from "./phoneShell.ts";
import { callShell } from "./shellPlugins.ts";

/** Milliseconds that a person has to say whether to save: some phones ask first. */
const SAVE_TIME = 60_000;

interface FileNames {
  fileName: string;
  /** These two are for the phone's share sheet; the file's name without them. */
  title?: string | undefined;
  dialogTitle?: string | undefined;
}

/** In a browser it settles when the saving begins, in the phone app when the share sheet has closed. */
export async function shareOrDownloadFile({ blob, ...names }: FileNames & { blob: Blob }): Promise<void> {
  if (isNativeRuntime()) return shareFile(blob, names);
  const address = URL.createObjectURL(blob);
  clickDownloadLink(address, names.fileName);
  setTimeout(() => URL.revokeObjectURL(address), SAVE_TIME);
}

export async function shareOrDownloadUrl({ url, ...names }: FileNames & { url: string }): Promise<void> {
  if (!isNativeRuntime()) return clickDownloadLink(url, names.fileName);
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`The file ${names.fileName} was not delivered: ${answer.status}`);
  return shareFile(await answer.blob(), names);
}

async function shareFile(blob: Blob, names: FileNames): Promise<void> {
  const { fileName, title = fileName, dialogTitle = fileName } = names;
  const { uri } = await callShell<{ uri: string }>("Filesystem", "writeFile", {
    // A name with a date in it may have slashes, and no folder is meant by them.
    path: fileName.replaceAll("/", "-"),
    data: await readAsBase64(blob),
    directory: "CACHE",
  });
  try {
    await callShell("Share", "share", { title, files: [uri], dialogTitle });
  } catch (failure) {
    // Closing the sheet without a choice is no failure.
    if (!(failure instanceof Error && failure.message === "Share canceled")) throw failure;
  }
}

function readAsBase64(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ""));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}

function clickDownloadLink(address: string, fileName: string): void {
  const link = document.createElement("a");
  link.href = address;
  link.download = fileName;
  // Browsers open files of other hosts instead of saving them: beside the dashboard then, not in its place. Only a
  // recent press may open a window.
  if (new URL(address, location.href).origin !== location.origin && navigator.userActivation?.isActive) {
    link.target = "_blank";
    link.rel = "noopener";
  }
  document.body.append(link);
  link.click();
  link.remove();
}
