import { useEffect, useState } from "react";

/** Code that is too large for the page, from the moment that it is needed. `load` must not change. */
export function useLateModule<Module>(load: () => Promise<Module>) {
  const [module, setModule] = useState<{ loaded: Module }>();
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    if (hasFailed) return;
    let isWanted = true;
    load().then(
      (loaded) => isWanted && setModule({ loaded }),
      () => isWanted && setFailed(true),
    );
    return () => {
      isWanted = false;
    };
  }, [load, hasFailed]);
  return { module: module?.loaded, hasFailed, retry: () => setFailed(false) };
}
