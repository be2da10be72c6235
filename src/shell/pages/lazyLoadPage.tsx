import { type ComponentType, lazy, Suspense, useEffect, useState } from "react";
import {
  type PageModuleOptions,
  preloadModuleCategory,
  registerPageModule,
} from "../../core/pages/modulePreloading.ts";
import { Loader } from "../../design-system/loader/Loader.tsx";
import { FirstPageMark } from "../start/firstPage.tsx";
import styles from "./lazyLoadPage.module.css";

/** Milliseconds that a page has for itself before its neighbours are fetched. */
const PRELOAD_DELAY = 300;

/** A page whose code is fetched when it is first shown, or ahead of that with the others of its category. */
export function lazyLoadPage<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  options: PageModuleOptions,
) {
  const page: PageModule<Props> = { load: async () => (page.loaded = await load()) };
  const category = registerPageModule(page.load, options);
  const preloadNeighbours = () => preloadModuleCategory(category);
  return Object.assign(
    (props: Props) => <LazyPage page={page} pageProps={props} onShown={preloadNeighbours} />,
    { displayName: options.moduleName, load: page.load },
  );
}

interface PageModule<Props> {
  load: () => Promise<ComponentType<Props>>;
  loaded?: ComponentType<Props>;
}

interface LazyPageProps<Props> {
  page: PageModule<Props>;
  pageProps: Props;
  onShown: () => void;
}

function LazyPage<Props extends object>({ page, pageProps, onShown }: LazyPageProps<Props>) {
  // What is there already shows at once, and code that did not arrive is asked for again by the next visit.
  const [Page] = useState<ComponentType<Props>>(
    () => page.loaded ?? lazy(async () => ({ default: await page.load() })),
  );
  useEffect(() => {
    setTimeout(onShown, PRELOAD_DELAY);
  }, [onShown]);
  return (
    <Suspense
      fallback={
        <div className={styles.loader}>
          <Loader size="medium" />
        </div>
      }
    >
      <Page {...pageProps} />
      <FirstPageMark />
    </Suspense>
  );
}
