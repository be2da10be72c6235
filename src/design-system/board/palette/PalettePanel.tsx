/*
 * Offers the widgets that can still be added, sorted into groups, and follows an insertion from
 * its start to its result. On phones a tap adds a widget and closes the drawer; elsewhere widgets
 * are dragged out of a sidebar. `useInsertion` listens to the drag events and tells the panel
 * whether to stay mounted, whether to step out of sight and what to announce.
 */
import clsx from "clsx";
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import { DrawerMobileContent } from "../../overlays/DrawerMobileContent.tsx";
import { Overlay } from "../../overlays/Overlay.tsx";
import { Text } from "../../typography/Text.tsx";
import { LiveRegion } from "../announcing/LiveRegion.tsx";
import type { BoardWidget } from "../boardWidgets.ts";
import { useDragAndDropEvent, useDragEnd } from "../drag/dragHooks.ts";
import { ItemsPalette } from "./ItemsPalette.tsx";
import styles from "./palette.module.css";

export interface PalettePanelProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  isMobile?: boolean | undefined;
  items: readonly BoardWidget[];
  /** A tap on a phone. */
  onAddItem?: ((id: string) => void) | undefined;
  /**
   * Returns the key of the group, which also serves as its heading where `groupLabels` has no
   * entry for it.
   */
  groupBy?: ((item: BoardWidget) => string) | undefined;
  groupLabels?: Readonly<Record<string, string>> | undefined;
  emptyContent?: ReactNode;
}

/** The group of widgets without a category; where no group has a name, it needs none either. */
const UNSORTED = "other";

/** The widgets that can be added: beside the board, or in a drawer on phones. */
export function PalettePanel(props: PalettePanelProps) {
  const { isOpen, setOpen, isMobile, items, groupBy = ({ data }) => data.category ?? UNSORTED } = props;
  const { t } = useTranslation();
  // Called before the phone branch returns, since hooks must run in the same order on every
  // render.
  const { isDragging, isAside, announcement } = useInsertion(props);

  function add(id: string) {
    props.onAddItem?.(id);
    setOpen(false);
  }
  // The set keeps groups in the order in which their first widget appears: keys b, a, b give b,
  // then a.
  const groups = [...new Set(items.map(groupBy))].map((key) => (
    <section key={key} className={styles.group}>
      {(key !== UNSORTED || props.groupLabels) && (
        <Text $preset="subtitle" $colorTheme="neutral">
          {props.groupLabels?.[key] ?? key}
        </Text>
      )}
      <ItemsPalette
        items={items.filter((item) => groupBy(item) === key)}
        onPress={isMobile ? add : undefined}
      />
    </section>
  ));
  const allAdded = props.emptyContent ?? (
    <Text $preset="subtitle" $colorTheme="neutral">
      {t("AllWidgetsAdded")}
    </Text>
  );
  const content = items.length > 0 ? groups : allAdded;

  if (isMobile) {
    return (
      <Overlay isOpen={isOpen} setOpen={setOpen} header={t("AddWidget")} drawerHeight={0.8}>
        <DrawerMobileContent>{content}</DrawerMobileContent>
      </Overlay>
    );
  }
  // A drag keeps the sidebar mounted even if `isOpen` turns false, because the dragged entry is
  // rendered inside it; `isAside` only changes its class.
  return (
    <>
      {(isOpen || isDragging) && (
        <aside aria-label={t("AddWidget")} className={clsx(styles.sidebar, isAside && styles.unseen)}>
          <header className={styles.header}>
            <Text $preset="h4">{t("AddWidget")}</Text>
            <IconButton iconName="close" aria-label={t("Close")} onPress={() => setOpen(false)} />
          </header>
          <div className={styles.body}>{content}</div>
        </aside>
      )}
      <LiveRegion>{announcement && t(announcement)}</LiveRegion>
    </>
  );
}

type Announcement = "DraggingWidgetFromPalette" | "WidgetNotAdded" | "BoardWidgetAdded";

interface Insertion {
  id?: string;
  /** "chosen" by the keyboard, whose focus is still in the palette; "acquired" once the board has taken over. */
  stage?: "chosen" | "carried" | "acquired" | "ended";
  announcement?: Announcement;
}

/**
 * Stages run from "chosen" or "carried", through "acquired" if the board takes over, to "ended",
 * which is resolved into an announcement at once.
 */
function useInsertion({ items, setOpen }: PalettePanelProps) {
  const [{ id, stage, announcement }, setInsertion] = useState<Insertion>({});
  const isDragging = stage !== undefined && stage !== "ended";
  useDragAndDropEvent("start", ({ operation, interactionType, draggableItem }) => {
    const stage = interactionType === "pointer" ? "carried" : "chosen";
    const begun: Insertion = { id: draggableItem.id, stage, announcement: "DraggingWidgetFromPalette" };
    // Reordering or resizing clears the state, and with it the announcement of an earlier
    // insertion.
    setInsertion(operation === "insert" ? begun : {});
  });
  // Replaces the whole state, so the palette's announcement falls silent from here on.
  useDragAndDropEvent("acquire", () => setInsertion({ id, stage: "acquired" }));
  useDragEnd((isSubmitted) => {
    // Drags that did not begin as an insertion have no stage, and so never close the panel.
    if (!isDragging) return;
    // The board says what became of an item that it has taken over.
    setInsertion(stage === "acquired" ? {} : { id, stage: "ended" });
    if (isSubmitted) setOpen(false);
  });
  // Setting state while rendering makes React render again at once. The outcome is read from the
  // current `items`: a widget still offered was not added, one that is gone was. The new state has
  // no stage, so this branch does not run twice.
  if (stage === "ended") {
    setInsertion({
      announcement: items.some((item) => item.id === id) ? "WidgetNotAdded" : "BoardWidgetAdded",
    });
  }
  return { isDragging, isAside: stage === "carried" || stage === "acquired", announcement };
}
