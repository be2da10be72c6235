// The assistant itself, in its three forms. It is fetched when somebody opens it for the first time.
import { type ReactNode, useEffect, useRef } from "react";
import { useKeyboard } from "react-aria/useKeyboard";
import { createPortal } from "react-dom";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useLocalePreferences } from "../../../core/preferences/useLocalePreferences.ts";
import { usePresence } from "../../../design-system/behaviour/usePresence.ts";
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import { getAiPageContext, getAiPagePrompts } from "../../records/aiRouteContext.ts";
import { useAiAssistantStore } from "../../records/useAiAssistantStore.ts";
import { useAiChat } from "../../records/useAiChat.ts";
import { ChatThread } from "../chat/ChatThread.tsx";
import { AiAssistantHeader } from "./AiAssistantHeader.tsx";
import styles from "./AiAssistantPanel.module.css";
import { useAiDockSlotElement } from "./useAiDockSlotElement.ts";

/** Holds the conversation, whichever form shows it. */
export function AiAssistantPanel() {
  // The hooks run before the returns for the three forms, so React meets them in the same order
  // when the screen size or the docking changes.
  const { t } = useTranslation();
  const { pathname } = useLocation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { locale } = useLocalePreferences();
  const { isOpen, isDocked, pageContext, setPageContext, close } = useAiAssistantStore();
  // The conversation is held here and not in a form, so moving from the window to the dock or the
  // drawer keeps its messages.
  const chat = useAiChat({ locale, context: pageContext ?? undefined });
  // The slot is wanted only while the assistant is open, docked and on a larger screen. Otherwise
  // the hook gives null, which is also how a closed docked assistant comes to draw nothing.
  const slot = useAiDockSlotElement(isOpen && isDocked && !isSmallScreen);
  useEffect(() => setPageContext(getAiPageContext(pathname)), [pathname, setPageContext]);

  const hasMessages = chat.messages.length > 0;
  const thread = { chat, pagePrompts: hasMessages ? [] : getAiPagePrompts(pathname, t) };
  // Without a handler the header is told that there is nothing to clear.
  const onClear = hasMessages ? chat.clearConversation : undefined;

  // The small screen is asked about first, so a stored wish to be docked has no effect there.
  if (isSmallScreen) {
    return (
      <Drawer
        isOpen={isOpen}
        setOpen={close}
        reportsAtOnce
        aria-label={t("AiAssistant")}
        disableBodyScroll
        bodyStyle={{ display: "flex" }}
        header={<AiAssistantHeader form="drawer" onClear={onClear} />}
      >
        <ChatThread {...thread} />
      </Drawer>
    );
  }
  // Until the frame has drawn the slot, this form shows nothing. The portal keeps the section
  // inside this component's React tree, whatever its place in the page.
  if (isDocked) {
    return (
      slot &&
      createPortal(
        <section className={styles.docked} aria-label={t("AiAssistant")}>
          <AiAssistantHeader form="dock" onClear={onClear} />
          <ChatThread {...thread} inputProps={FOCUSED} />
        </section>,
        slot,
      )
    );
  }
  return (
    <FloatingWindow isOpen={isOpen} close={close} name={t("AiAssistant")}>
      <AiAssistantHeader form="window" onClear={onClear} />
      <ChatThread {...thread} inputProps={FOCUSED} />
    </FloatingWindow>
  );
}

/** Whoever opens it wants to ask. */
const FOCUSED = { autoFocus: true };

interface FloatingWindowProps {
  isOpen: boolean;
  close: () => void;
  name: string;
  children: ReactNode;
}

function FloatingWindow({ isOpen, close, name, children }: FloatingWindowProps) {
  const floating = useRef<HTMLDivElement>(null);
  const { isDrawn, isLeaving } = usePresence(isOpen, floating);
  const { keyboardProps } = useKeyboard({
    // React Aria stops a key event at its handler unless told to continue. Escape therefore ends
    // here, while other keys travel on, among them the widget's shortcut, which listens on the
    // window.
    onKeyDown: (event) => (event.key === "Escape" ? close() : event.continuePropagation()),
  });
  // What is drawn follows the presence and not isOpen, so a window that is leaving can stay for a
  // while, inert.
  if (!isDrawn) return null;
  return (
    <div
      {...keyboardProps}
      ref={floating}
      role="dialog"
      aria-label={name}
      inert={isLeaving}
      data-leaving={isLeaving || undefined}
      className={styles.floating}
    >
      {children}
    </div>
  );
}
