/*
 * Edits the choices of a select attribute as a row of sortable pills with an input for new ones.
 * Both the choices and the half-typed new one are kept in the surrounding form, so they outlast
 * this editor when its row is closed. Local state covers whether the input is open and what was
 * put aside with Escape. Pills go by their place, and their callbacks replace the whole list with
 * a changed copy.
 */
import { arrayMove } from "@dnd-kit/sortable";
import clsx from "clsx";
import { type KeyboardEvent, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { SubmitForm } from "../../../design-system/forms/SubmitForm.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SortArea } from "../../../design-system/lists/SortArea.tsx";
import { SortHandle } from "../../../design-system/lists/SortHandle.tsx";
import { useSortEntry } from "../../../design-system/lists/useSortEntry.ts";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./attributes.module.css";
import { DRAG_START } from "./attributesForm.ts";
import { useAttributePart } from "./useAttributePart.ts";

/** Two choices may read the same, so they go by their places. */
const idAt = (place: number) => `option-${place}`;

/** What there is to choose from in the attribute at `index`. */
export function ChoicesEditor({ index }: { index: number }) {
  const { t } = useTranslation();
  // An attribute without choices yet has no list, which reads as an empty one here.
  const [options = [], setOptions] = useAttributePart(index, "options");
  const [typed = "", setTyped] = useAttributePart(index, "newOption");
  // Text left over in the form opens the input again when the editor is mounted anew.
  const [isTyping, setTyping] = useState(typed !== "");
  /** Typed, but not to be a choice yet: the input was closed with Escape. */
  const [putAside, setPutAside] = useState("");
  const input = useRef<HTMLInputElement>(null);
  const addButton = useRef<HTMLButtonElement>(null);

  // Blank text is ignored and outer spaces are cut, so " Red " is added as "Red". A choice that
  // already exists is added again.
  function appendTyped() {
    if (typed.trim() === "") return;
    setOptions([...options, typed.trim()]);
    setTyped(undefined);
  }

  // With the input open, the plus button adds what was typed and keeps the input for the next
  // choice. With it closed, text put aside by Escape comes back for editing.
  function addAnother() {
    if (isTyping) appendTyped();
    else if (putAside) setTyped(putAside);
    setTyping(true);
    // Brings the focus back from the button to an input that is already open. One that is about to
    // open is not mounted yet, so the ref is null and `autoFocus` does the work.
    input.current?.focus();
  }

  // Takes the text as a choice, or puts it aside. After "Re" and Escape, the form's `newOption` is
  // undefined and "Re" is set aside; the next press of plus restores it.
  function closeInput(takesTyped: boolean) {
    if (takesTyped) appendTyped();
    else setTyped(undefined);
    // `typed` is still the value of this render, although `setTyped` has been called above.
    setPutAside(takesTyped ? "" : typed);
    setTyping(false);
    // The input is about to disappear and would take the keyboard focus with it.
    addButton.current?.focus();
  }

  function onKeyDown(event: KeyboardEvent) {
    // Other keys keep their normal effect in the input.
    if (event.key !== "Enter" && event.key !== "Escape") return;
    // Enter would save the page.
    event.preventDefault();
    closeInput(event.key === "Enter");
  }

  // The list is never changed in place: `arrayMove`, `with` and `toSpliced` return new arrays,
  // which `setOptions` then writes to the form. Here a drop moves one pill and shifts those
  // between: taking A, B, C from place 0 to 2 gives B, C, A.
  return (
    <Stack $size="S_100">
      <Stack $direction="horizontal" $spaceBetween $align>
        <Text $preset="subtitle">{t("Options")}</Text>
        <IconButton
          buttonRef={addButton}
          iconName="plus"
          $size="small"
          buttonName={t("Add")}
          onPress={addAnother}
        />
      </Stack>
      {options.length === 0 && !isTyping && (
        <Button $size="small" iconName="plus" onPress={addAnother}>
          {t("AddFirstOption")}
        </Button>
      )}
      {options.length > 0 && (
        <SortArea
          ids={options.map((_, place) => idAt(place))}
          sorting="move"
          startAfter={DRAG_START}
          onDrop={(from, to) => setOptions(arrayMove(options, from, to))}
        >
          <div className={styles.pills}>
            {options.map((option, place) => (
              <ChoicePill
                // With its text, or a dropped pill would slide back to its place with another's.
                key={`${idAt(place)} ${option}`}
                place={place}
                option={option}
                onRename={(name) => setOptions(options.with(place, name))}
                onDelete={() => setOptions(options.toSpliced(place, 1))}
              />
            ))}
          </div>
        </SortArea>
      )}
      {isTyping && (
        <TextField
          ref={input}
          autoFocus
          fullWidth
          aria-label={t("EnterOptionName")}
          placeholder={t("EnterOptionName")}
          value={typed}
          onChange={setTyped}
          onKeyDown={onKeyDown}
          rightSlot={
            <IconButton
              iconName="enter"
              $size="small"
              buttonName={t("Done")}
              onPress={() => closeInput(true)}
            />
          }
        />
      )}
    </Stack>
  );
}

interface ChoicePillProps {
  place: number;
  option: string;
  onRename: (name: string) => void;
  onDelete: () => void;
}

/**
 * One choice with its handle and a popover to rename or delete it. The edited name is a draft, so
 * closing the popover without saving discards it.
 */
function ChoicePill({ place, option, onRename, onDelete }: ChoicePillProps) {
  const { t } = useTranslation();
  const { isDragging, boxProps, handleProps } = useSortEntry(idAt(place));
  /** Undefined while the popover is closed. */
  const [name, setName] = useState<string>();

  function rename() {
    // A blank name is not saved, and the popover stays open because `name` is left as it is.
    if (!name?.trim()) return;
    setName(undefined);
    onRename(name.trim());
  }

  function remove() {
    // Needed when equal choices are neighbours. With A, A, deleting the first leaves a pill with
    // the same key at place 0, so React keeps this instance, and its popover would stay open over
    // the remaining choice.
    setName(undefined);
    onDelete();
  }

  // Opening copies the current text into the draft. An emptied draft is "", not undefined, so
  // clearing the input does not close the popover.
  return (
    <div {...boxProps} className={clsx(styles.pill, isDragging && styles.dragged)}>
      <SortHandle {...handleProps} place={place + 1} iconName="drag2" />
      <PopoverTrigger
        placement="right"
        aria-label={t("OptionName")}
        isOpen={name !== undefined}
        onOpenChange={(isOpen) => setName(isOpen ? option : undefined)}
        trigger={<IconButton className={styles.pillName}>{option}</IconButton>}
      >
        <PopoverCard>
          <SubmitForm onSubmit={rename}>
            <TextField autoFocus fullWidth label={t("OptionName")} value={name} onChange={setName} />
            <Stack $direction="horizontal" $size="S_100" $spaceBetween>
              <Button $size="small" $color="danger" onPress={remove}>
                {t("Delete")}
              </Button>
              <SolidButton $size="small" $color="brand" onPress={rename}>
                {t("Save")}
              </SolidButton>
            </Stack>
          </SubmitForm>
        </PopoverCard>
      </PopoverTrigger>
    </div>
  );
}
