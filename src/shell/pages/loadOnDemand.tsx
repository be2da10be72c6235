import { type ComponentType, type ReactNode, Suspense, useEffect, useState } from "react";

interface Looks {
  /** Shows until the code is there. */
  fallback: ReactNode;
  /** Appears together with the component. */
  beside?: ReactNode;
}

interface Code<Props> {
  load: () => Promise<ComponentType<Props>>;
  loaded?: ComponentType<Props>;
}

/** A component whose code is fetched when it is first drawn, or earlier by its own `load`. */
export function loadOnDemand<Props extends object>(fetchCode: Code<Props>["load"], looks: Looks) {
  const code: Code<Props> = {
    load: async () => {
      code.loaded = await fetchCode();
      return code.loaded;
    },
  };
  return Object.assign((props: Props) => <OnDemand code={code} content={props} {...looks} />, {
    load: code.load,
  });
}

interface OnDemandProps<Props> extends Looks {
  code: Code<Props>;
  content: Props;
}

interface Outcome<Props> {
  Content?: ComponentType<Props> | undefined;
  failure?: unknown;
}

// Not by React's `lazy`, which keeps a fallback for 300 ms even where the code is there after five.
function OnDemand<Props extends object>({ code, content, fallback, beside }: OnDemandProps<Props>) {
  // What is there already shows at once, and code that did not arrive is asked for again by the next visit.
  const [outcome, setOutcome] = useState<Outcome<Props>>({ Content: code.loaded });
  const { Content } = outcome;
  useEffect(() => {
    if (Content) return;
    code.load().then(
      (loaded) => setOutcome({ Content: loaded }),
      (failure: unknown) => setOutcome({ failure }),
    );
  }, [code, Content]);

  if ("failure" in outcome) throw outcome.failure;
  if (!Content) return fallback;
  return (
    <Suspense fallback={fallback}>
      <Content {...content} />
      {beside}
    </Suspense>
  );
}
