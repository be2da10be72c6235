/*
 * Keeps one object URL for each listed file. The ref holds the URLs that are alive, and the state
 * holds a copy of them to draw from.
 */
import { useLayoutEffect, useMemo, useRef, useState } from "react";

/** Addresses under which the page can show picked files at once, for as long as they are in the list. */
export function useFileAddresses(files: readonly File[]): string[] {
  const made = useRef(new Map<File, string>());
  const [addresses, setAddresses] = useState<ReadonlyMap<File, string>>(made.current);

  useLayoutEffect(() => {
    for (const file of files) {
      if (!made.current.has(file)) made.current.set(file, URL.createObjectURL(file));
    }
    forget(made.current, (file) => !files.includes(file));
    // A new Map, since React skips an update to the same object.
    setAddresses(new Map(made.current));
  }, [files]);

  // Frees what is left on unmounting.
  useLayoutEffect(() => () => forget(made.current, () => true), []);

  return files.flatMap((file) => addresses.get(file) ?? []);
}

export function useFileAddress(file: File | null | undefined): string | undefined {
  // Without the memo, each draw would pass a new list, rerun the effect and draw again without
  // end.
  return useFileAddresses(useMemo(() => (file ? [file] : []), [file]))[0];
}

function forget(addresses: Map<File, string>, isGone: (file: File) => boolean) {
  for (const [file, address] of addresses) {
    if (!isGone(file)) continue;
    URL.revokeObjectURL(address);
    addresses.delete(file);
  }
}
