import { useState } from "react";
import { useUnsavedEdits } from "../../../../design-system/forms/useUnsavedEdits.ts";

export type Uploads = ReturnType<typeof useUploads>;

/** The pictures that are on their way. They outlive the panel that has sent them. */
export function useUploads() {
  const [running] = useState(() => new Set<Promise<void>>());
  const [count, setCount] = useState(0);
  useUnsavedEdits(count > 0);
  return {
    isRunning: count > 0,
    /** `upload` ends once its picture is in the form. */
    add(upload: Promise<void>): void {
      running.add(upload);
      setCount(running.size);
      void upload.finally(() => {
        running.delete(upload);
        setCount(running.size);
      });
    },
    /** Resolves when nothing is under way any more. */
    async finish(): Promise<void> {
      while (running.size > 0) await Promise.allSettled(running);
    },
  };
}
