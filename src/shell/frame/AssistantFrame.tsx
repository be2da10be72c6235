/*
 * Lays the content in a row whose side panel is an empty slot with a known id, present while the
 * assistant is open and docked and the screen is not small. The width lives in the assistant's
 * store: the row takes it from there and writes it back on a resize.
 */
import type { ReactNode } from "react";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { FrameRow } from "../../design-system/frames/FrameRow.tsx";
import {
  AI_DOCK_MAX_WIDTH,
  AI_DOCK_MIN_WIDTH,
  AI_DOCK_SLOT_ID,
  useAiAssistantStore,
} from "../../help/records/useAiAssistantStore.ts";
import styles from "./AssistantFrame.module.css";

/** Keeps a place at its right for the docked assistant, which shows as soon as a page's assistant fills it. */
export function AssistantFrame({ children }: { children: ReactNode }) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Selects the finished boolean, so other changes in the store do not redraw the frame on its
  // account.
  const isDocked = useAiAssistantStore((state) => state.isOpen && state.isDocked);
  const width = useAiAssistantStore((state) => state.dockedWidth);
  const setWidth = useAiAssistantStore((state) => state.setDockedWidth);
  return (
    <FrameRow
      sidePanel={isDocked && !isSmallScreen && <div id={AI_DOCK_SLOT_ID} className={styles.slot} />}
      sidePanelWidth={width}
      onSidePanelResize={setWidth}
      minSidePanelWidth={AI_DOCK_MIN_WIDTH}
      maxSidePanelWidth={AI_DOCK_MAX_WIDTH}
    >
      {children}
    </FrameRow>
  );
}
