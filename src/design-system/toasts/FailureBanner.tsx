import type { ReactNode } from "react";
import { useDoubleClickGuard } from "../behaviour/useDoubleClickGuard.ts";
import { createFailureToast } from "./createFailureToast.ts";
import { Toast } from "./Toast.tsx";

export interface FailureBannerProps {
  /** What a call was rejected with; nothing is drawn without it. */
  failure: unknown;
  actions?: ReactNode;
}

/** Says where the person is why something did not work. */
export function FailureBanner({ failure, actions }: FailureBannerProps) {
  // Where a second press goes on all the same, it has to be one that has read this.
  useDoubleClickGuard(Boolean(failure));
  if (!failure) return null;
  return (
    <div role="alert" ref={scrollIntoView}>
      <Toast
        {...createFailureToast(failure)}
        variant="banner"
        hideClose
        iconName="error"
        moreActions={actions}
      />
    </div>
  );
}

/** Whoever pressed a button at the other end of a long form would not see it. */
const scrollIntoView = (banner: HTMLElement | null) => banner?.scrollIntoView({ block: "nearest" });
