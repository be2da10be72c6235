import { useLayoutEffect, useState } from "react";

/** An address under which the page can show a picked file at once, for as long as it is drawn. */
export function useFileAddress(file: File | null | undefined): string | undefined {
  const [made, setMade] = useState<{ file: File; address: string }>();
  useLayoutEffect(() => {
    if (!file) return;
    const address = URL.createObjectURL(file);
    setMade({ file, address });
    return () => URL.revokeObjectURL(address);
  }, [file]);
  return made?.file === file ? made?.address : undefined;
}
