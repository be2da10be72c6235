import { type ChangeEvent, useRef } from "react";

type FileChooserOptions = {
  accept?: string | undefined;
  multiple?: boolean | undefined;
  /** Never called without a file. */
  onFiles: (files: File[]) => void;
};

/** Draw `chooser` anywhere, and open it from a press: browsers show it at no other time. */
export function useFileChooser({ accept, multiple, onFiles }: FileChooserOptions) {
  const input = useRef<HTMLInputElement>(null);

  function take({ target }: ChangeEvent<HTMLInputElement>) {
    const files = [...(target.files ?? [])];
    // The same file can be chosen again after it was removed.
    target.value = "";
    if (files.length > 0) onFiles(files);
  }

  return {
    chooser: <input ref={input} type="file" hidden accept={accept} multiple={multiple} onChange={take} />,
    openChooser: () => input.current?.click(),
  };
}
