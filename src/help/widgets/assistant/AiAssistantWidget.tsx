import { useLayoutEffect, useState } from "react";
import { useLocation } from "react-router";
import { useAuth } from "../../../core/auth/AuthContext.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { isCheckoutPath } from "../../records/isCheckoutPath.ts";
import { useAiAssistantStore } from "../../records/useAiAssistantStore.ts";
import { AiAssistantFab } from "./AiAssistantFab.tsx";
import { AiAssistantNotLoaded } from "./AiAssistantNotLoaded.tsx";

export interface AiAssistantWidgetProps {
  /** Of the launcher among the buttons that float above the page. */
  row?: number;
}

/** The assistant of a page: its launcher and its shortcut, Ctrl or Cmd with J. All else comes when it is opened. */
export function AiAssistantWidget({ row = 2 }: AiAssistantWidgetProps) {
  const { isAuthenticated } = useAuth();
  const { pathname } = useLocation();
  return isAuthenticated && !isCheckoutPath(pathname) ? <AiAssistant row={row} /> : null;
}

const AiAssistantPanel = loadOnDemand(async () => (await import("./AiAssistantPanel.tsx")).AiAssistantPanel, {
  fallback: <AiAssistantFab isLoading />,
  Failure: AiAssistantNotLoaded,
});

function AiAssistant({ row }: { row: number }) {
  const isOpen = useAiAssistantStore((state) => state.isOpen);
  const toggle = useAiAssistantStore((state) => state.toggle);
  // The conversation goes on where it was, whenever the assistant is opened again.
  const [wasOpened, setWasOpened] = useState(isOpen);
  if (isOpen && !wasOpened) setWasOpened(true);

  // Whoever sees the page may press at once.
  useLayoutEffect(() => {
    function toggleByKey(event: KeyboardEvent) {
      if (!(event.ctrlKey || event.metaKey) || event.key.toLowerCase() !== "j") return;
      event.preventDefault();
      toggle();
    }
    addEventListener("keydown", toggleByKey);
    return () => removeEventListener("keydown", toggleByKey);
  }, [toggle]);

  return (
    <>
      {!isOpen && <AiAssistantFab row={row} takesFocus={wasOpened} />}
      {wasOpened && <AiAssistantPanel />}
    </>
  );
}
