import { useState } from "react";
import { useUnsavedEdits } from "../../../../design-system/forms/useUnsavedEdits.ts";

export type Uploads = ReturnType<typeof useUploads>;

/** The pictures that are on their way. They outlive the panel that has sent them. */
export function useUploads() {
  const [running] = useState(() => new Set<Promise<boolean>>());
  const [count, setCount] = useState(0);
  useUnsavedEdits(count > 0);
  return {
    isRunning: count > 0,
    /** `upload` ends once its picture is in the form, or with false if it could not be stored. */
    add(upload: Promise<boolean>): void {
      running.add(upload);
      setCount(running.size);
      void upload.finally(() => {
        running.delete(upload);
        setCount(running.size);
      });
    },
    /** Resolves when nothing is under way any more: to false if a picture that was awaited is missing. */
    async finish(): Promise<boolean> {
      let isComplete = true;
      while (running.size > 0) if ((await Promise.all(running)).includes(false)) isComplete = false;
      return isComplete;
    },
  };
}
