import { type ComponentType, createContext, type ReactNode, Suspense, useEffect, useState } from "react";
import { fetchAhead } from "../../core/device/fetchAhead.ts";

interface Looks<Props> {
  /** Shows until the code is there. */
  fallback?: ReactNode;
  /** Appears together with the component. */
  beside?: ReactNode;
  /** Stands in for code that did not arrive, and gets what the component would: mostly `PartNotLoaded`. */
  Failure: ComponentType<NoInfer<Props & MissingCode>>;
}

interface MissingCode {
  retry: () => void;
  failure: unknown;
}

interface Code<Props> {
  load: () => Promise<ComponentType<Props>>;
  loaded?: ComponentType<Props>;
  failures: number;
}

/**
 * Whether code did not arrive a second time either. Some browsers remember a failure, and ask for the file again only
 * when the page is loaded anew.
 */
export const FailedAgain = createContext(false);

/** A component whose code is fetched when it is first drawn, or earlier by its own `load` or `prepare`. */
export function loadOnDemand<Props extends object>(fetchCode: Code<Props>["load"], looks: Looks<Props>) {
  const code: Code<Props> = {
    failures: 0,
    load: async () => {
      code.loaded = await fetchCode();
      return code.loaded;
    },
  };
  return Object.assign((props: Props) => <OnDemand code={code} content={props} {...looks} />, {
    load: code.load,
    /** While nobody waits for anything. */
    prepare() {
      if (!code.loaded) void fetchAhead(code.load);
    },
  });
}

interface OnDemandProps<Props> extends Looks<Props> {
  code: Code<Props>;
  content: Props;
}

interface Outcome<Props> {
  Content?: ComponentType<Props> | undefined;
  failure?: unknown;
}

// Not by React's `lazy`, which keeps a fallback for 300 ms even where the code is there after five.
function OnDemand<Props extends object>({ code, content, fallback, beside, Failure }: OnDemandProps<Props>) {
  // What is there already shows at once, and code that did not arrive is asked for again by the next visit.
  const [outcome, setOutcome] = useState<Outcome<Props>>({ Content: code.loaded });
  const { Content } = outcome;
  const hasFailed = "failure" in outcome;
  useEffect(() => {
    if (Content || hasFailed) return;
    code.load().then(
      (loaded) => setOutcome({ Content: loaded }),
      (failure: unknown) => {
        code.failures += 1;
        setOutcome({ failure });
      },
    );
  }, [code, Content, hasFailed]);

  if (hasFailed) {
    return (
      <FailedAgain value={code.failures > 1}>
        <Failure {...content} failure={outcome.failure} retry={() => setOutcome({})} />
      </FailedAgain>
    );
  }
  if (!Content) return fallback;
  return (
    <Suspense fallback={fallback}>
      <Content {...content} />
      {beside}
    </Suspense>
  );
}
