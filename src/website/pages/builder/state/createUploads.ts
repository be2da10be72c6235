/** The pictures that are on their way. They outlive the panel that has sent them. */
export function createUploads() {
  const running = new Set<Promise<void>>();
  return {
    /** `upload` ends once its picture is in the form. */
    add(upload: Promise<void>): void {
      running.add(upload);
      void upload.finally(() => running.delete(upload));
    },
    /** Resolves when nothing is under way any more. */
    async finish(): Promise<void> {
      while (running.size > 0) await Promise.allSettled(running);
    },
  };
}
