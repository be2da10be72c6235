import type { ComponentType, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { runWhenIdle } from "../../core/device/runWhenIdle.ts";
import { LoadFailure } from "../loader/LoadFailure.tsx";
import { useLateModule } from "./useLateModule.ts";

interface Code<Props> {
  load(): Promise<ComponentType<Props>>;
  loaded?: ComponentType<Props>;
}

/**
 * Something that a page does not show at once, and whose code therefore comes after the page's: when it is first drawn,
 * or when `prepare` is called. `waiting` keeps its place until then.
 */
export function createLatePart<Props extends object>(
  fetchPart: () => Promise<ComponentType<Props>>,
  waiting: ReactNode = null,
) {
  const code: Code<Props> = {
    async load() {
      code.loaded = await fetchPart();
      return code.loaded;
    },
  };
  return Object.assign((props: Props) => <LatePart code={code} content={props} waiting={waiting} />, {
    /** While nobody waits for anything. What fails here is fetched again when it is drawn. */
    prepare() {
      if (!code.loaded) runWhenIdle(() => void code.load().catch(() => {}));
    },
  });
}

interface LatePartProps<Props> {
  code: Code<Props>;
  content: Props;
  waiting: ReactNode;
}

function LatePart<Props extends object>({ code, content, waiting }: LatePartProps<Props>) {
  const { t } = useTranslation();
  const { module: Part = code.loaded, hasFailed, retry } = useLateModule(code.load);
  if (Part) return <Part {...content} />;
  return hasFailed ? <LoadFailure retry={retry}>{t("PartNotLoaded")}</LoadFailure> : waiting;
}
