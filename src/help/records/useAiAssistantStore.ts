// Whether the assistant is open, and where it stands.
import { create } from "zustand";
import { persist } from "zustand/middleware";
import { joinSignOut } from "../../core/auth/signOutSteps.ts";
import { keepStoreIn } from "../../core/storage/keepStoreIn.ts";
import { readLocalItem, saveLocalItem } from "../../core/storage/localItems.ts";

/** The element of the frame that the docked assistant is drawn into. */
export const AI_DOCK_SLOT_ID = "ai-dock-slot";

/** In px. */
export const AI_DOCK_MIN_WIDTH = 360;
export const AI_DOCK_MAX_WIDTH = 720;
export const AI_DOCK_DEFAULT_WIDTH = 480;

interface AiAssistantState {
  isOpen: boolean;
  /** On medium and large screens. */
  isDocked: boolean;
  dockedWidth: number;
  /** Describes the page to the assistant. */
  pageContext: string | null;
  toggle(): void;
  open(): void;
  close(): void;
  toggleDocked(): void;
  setDockedWidth(width: number): void;
  setPageContext(context: string | null): void;
}

type Kept = Pick<AiAssistantState, "isDocked" | "dockedWidth">;

export const useAiAssistantStore = create<AiAssistantState>()(
  persist(
    (set) => ({
      isOpen: false,
      isDocked: false,
      dockedWidth: AI_DOCK_DEFAULT_WIDTH,
      pageContext: null,
      toggle: () => set(({ isOpen }) => ({ isOpen: !isOpen })),
      open: () => set({ isOpen: true }),
      close: () => set({ isOpen: false }),
      toggleDocked: () => set(({ isDocked }) => ({ isDocked: !isDocked })),
      setDockedWidth: (width) =>
        set({ dockedWidth: Math.min(Math.max(width, AI_DOCK_MIN_WIDTH), AI_DOCK_MAX_WIDTH) }),
      setPageContext: (pageContext) => set({ pageContext }),
    }),
    {
      name: "ai-assistant-store",
      version: 0,
      partialize: ({ isDocked, dockedWidth }): Kept => ({ isDocked, dockedWidth }),
      storage: keepStoreIn<Kept, Kept>(
        { getItem: readLocalItem, setItem: saveLocalItem, removeItem: () => {} },
        0,
        (kept) => kept,
      ),
    },
  ),
);

// Whoever signs in next finds it closed, and where it stands for everybody at first.
joinSignOut({ stop: () => useAiAssistantStore.setState(useAiAssistantStore.getInitialState()) });
