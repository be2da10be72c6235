import { WordMark } from "../brand/WordMark.tsx";

/** Its looks stand in the index page, which shows the same loader until the program draws. */
export function FullPageLoader() {
  return (
    <div className="full-page-loader" ref={keepStep}>
      <div>
        <WordMark />
      </div>
    </div>
  );
}

// All loaders move as if they had begun with the first picture of the page: one takes over from another unseen.
function keepStep(loader: HTMLElement | null) {
  const [firstPaint] = performance.getEntriesByType("paint");
  for (const animation of loader?.getAnimations({ subtree: true }) ?? []) {
    animation.startTime = firstPaint?.startTime ?? 0;
  }
}
