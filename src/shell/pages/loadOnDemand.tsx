import { type ComponentType, lazy, type ReactNode, Suspense, useState } from "react";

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

function OnDemand<Props extends object>({ code, content, fallback, beside }: OnDemandProps<Props>) {
  // What is there already shows at once, and code that did not arrive is asked for again by the next visit.
  const [Content] = useState<ComponentType<Props>>(
    () => code.loaded ?? lazy(async () => ({ default: await code.load() })),
  );
  return (
    <Suspense fallback={fallback}>
      <Content {...content} />
      {beside}
    </Suspense>
  );
}
