// Imports whose end nobody has heard of yet. They stay on the device, so that the next start follows them.
import { readLocalItem, removeLocalItem, saveLocalItem } from "../../../core/storage/localItems.ts";
import { STARTED_IMPORTS_KEY } from "../../../core/storage/STARTED_IMPORTS_KEY.ts";

export interface StartedImport {
  businessId: string;
  dataType: string;
  /** The file, whose name the job has until its start is answered. */
  s3Key: string;
  jobId: string;
}

/** Those that this page follows already. */
const followed = new Set<string>();

export function keepStartedImport(started: StartedImport): void {
  followed.add(started.s3Key);
  write([...listOthers(started), started]);
}

export const forgetStartedImport = (started: StartedImport): void => write(listOthers(started));

/** Each is handed out once. */
export function takeLeftImports(businessId: string | undefined): StartedImport[] {
  const left = read().filter((started) => started.businessId === businessId && !followed.has(started.s3Key));
  for (const { s3Key } of left) followed.add(s3Key);
  return left;
}

const listOthers = ({ s3Key }: StartedImport) => read().filter((other) => other.s3Key !== s3Key);

function read(): StartedImport[] {
  try {
    const stored: unknown = JSON.parse(readLocalItem(STARTED_IMPORTS_KEY) ?? "[]");
    return Array.isArray(stored) ? stored : [];
  } catch {
    return [];
  }
}

function write(imports: StartedImport[]): void {
  if (imports.length === 0) removeLocalItem(STARTED_IMPORTS_KEY);
  else saveLocalItem(STARTED_IMPORTS_KEY, JSON.stringify(imports));
}
