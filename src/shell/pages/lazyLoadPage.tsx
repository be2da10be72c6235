import { type ComponentType, useEffect } from "react";
import {
  type PageModuleOptions,
  preloadModuleCategory,
  registerPageModule,
} from "../../core/pages/modulePreloading.ts";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { PageNotLoaded } from "../errors/PageNotLoaded.ts";
import { FirstPageMark } from "../start/firstPage.tsx";
import { PageLoader } from "./PageLoader.tsx";

/** Milliseconds that a page has for itself before its neighbours are fetched. */
const PRELOAD_DELAY = 300;

const LOOKS = {
  fallback: <PageLoader />,
  beside: <FirstPageMark />,
  Failure: PageNotLoaded,
};

/** A page whose code is fetched when it is first shown, or ahead of that with the others of its category. */
export function lazyLoadPage<Props extends object>(
  fetchCode: () => Promise<ComponentType<Props>>,
  options: PageModuleOptions,
) {
  const Page = loadOnDemand(fetchCode, LOOKS);
  const category = registerPageModule(Page.load, options);
  const preloadNeighbours = () => preloadModuleCategory(category);
  return Object.assign(
    (props: Props) => (
      <>
        <Page {...props} />
        <Delayed work={preloadNeighbours} />
      </>
    ),
    { displayName: options.moduleName, load: Page.load },
  );
}

function Delayed({ work }: { work: () => void }) {
  useEffect(() => {
    setTimeout(work, PRELOAD_DELAY);
  }, [work]);
  return null;
}
