/*
 * Shows the list components with sample colleagues and services, one exported component for each
 * scene. `useColleagues` feeds the list boxes, the selectable lists and the tiles, whereas the
 * sortable entries live in a form and the popover hangs on a button. What a visitor can change is
 * held by the scene where the component is controlled, and otherwise left to the component.
 */
import { useRef, useState } from "react";
import { FormProvider, useForm, useFormContext } from "react-hook-form";
import { Item } from "react-stately/Item";
import { Button } from "../buttons/Button.tsx";
import { TextField } from "../fields/TextField.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { InlineText } from "../typography/InlineText.tsx";
import { Text } from "../typography/Text.tsx";
import { ListBox } from "./ListBox.tsx";
import { ListBoxItemDescription } from "./ListBoxItemDescription.tsx";
import { ListBoxItemLabel } from "./ListBoxItemLabel.tsx";
import { SelectableList } from "./SelectableList.tsx";
import { SelectedItemTiles } from "./SelectedItemTiles.tsx";
import { SortableFieldArray } from "./SortableFieldArray.tsx";
import { TableCellPopover } from "./TableCellPopover.tsx";

type Colleague = { id: string; name: string; task: string };

/**
 * The function given as children draws each colleague. `textValue` is needed because the content
 * is made of elements, and typing letters to find an option works on plain text.
 */
export function ListBoxes() {
  const say = useSay();
  // The type allows `"all"` beside a collection of keys, since the toolkit may report a full
  // selection that way. `setChosen` can then take each report as it comes. The keys are those
  // given to `Item`, here the ids.
  const [chosen, setChosen] = useState<"all" | Iterable<string | number>>(["farah"]);
  return (
    <Stack style={{ maxWidth: 320 }}>
      <ListBox
        aria-label={say("Colleagues", "同事", "Rakan sekerja")}
        items={useColleagues()}
        selectionMode="multiple"
        selectedKeys={chosen}
        onSelectionChange={setChosen}
      >
        {({ id, name, task }) => (
          <Item key={id} textValue={name}>
            <ListBoxItemLabel>{name}</ListBoxItemLabel>
            <ListBoxItemDescription>{task}</ListBoxItemDescription>
          </Item>
        )}
      </ListBox>
    </Stack>
  );
}

/**
 * The first list chooses: it starts with `mei` chosen and keeps `kumar` from being chosen. It
 * holds its own selection, as only a default is passed. The second list gets an `onAction` in
 * place of a selection.
 */
export function SelectableLists() {
  const say = useSay();
  const colleagues = useColleagues();
  const name = say("Colleagues", "同事", "Rakan sekerja");
  return (
    <Stack style={{ maxWidth: 320 }}>
      <SelectableList
        aria-label={name}
        showDivider
        items={colleagues}
        selectionMode="multiple"
        defaultSelectedKeys={["mei"]}
        disabledKeys={["kumar"]}
      >
        {(colleague) => <Item key={colleague.id}>{colleague.name}</Item>}
      </SelectableList>
      <SelectableList aria-label={name} items={colleagues} onAction={() => {}}>
        {(colleague) => <Item key={colleague.id}>{colleague.name}</Item>}
      </SelectableList>
    </Stack>
  );
}

/**
 * The first tiles can be taken out one by one until the empty text shows, whose action brings all
 * colleagues back. The second set stands in a column and can be pressed; the third is empty and
 * invalid.
 */
export function Tiles() {
  const say = useSay();
  const colleagues = useColleagues();
  // `useState` takes the colleagues of the first render only. If `say` answers in another language
  // later, `left` keeps the old texts until the empty action sets the current ones.
  const [left, setLeft] = useState(colleagues);
  const emptyText = say("Add a colleague", "添加同事", "Tambah rakan sekerja");
  return (
    <Stack style={{ maxWidth: 480 }}>
      <SelectedItemTiles
        tile={ColleagueTile}
        idBy="id"
        items={left}
        onChange={setLeft}
        emptyText={emptyText}
        emptyAction={() => setLeft(colleagues)}
      />
      <SelectedItemTiles
        tile={ColleagueTile}
        idBy="id"
        items={colleagues.slice(0, 2)}
        displayStyle="column"
        onItemClicked={() => {}}
      />
      <SelectedItemTiles tile={ColleagueTile} idBy="id" items={[]} isInvalid emptyAction={() => {}} />
    </Stack>
  );
}

/**
 * Defined outside of `Tiles` so that it stays the same component between renders; one created
 * inside would be new each time, and React would mount every tile afresh. The blank parts the name
 * from the task.
 */
const ColleagueTile = ({ item }: { item: Colleague }) => (
  <>
    <InlineText $preset="pLarge">{item.name}</InlineText> <InlineText>{item.task}</InlineText>
  </>
);

export function SortableFields() {
  const say = useSay();
  const services = ["Balayage", say("Cut", "剪发", "Gunting"), say("Facial", "面部护理", "Rawatan muka")];
  // Field arrays of react-hook-form hold objects, not bare strings, so each service is wrapped as
  // `{ service }`. The key `items` must match `fieldArrayName` and the start of the field names:
  // the second entry has index 1, the header "Service 2" and the path `items.1.service`.
  const form = useForm({ defaultValues: { items: services.map((service) => ({ service })) } });
  const title = say("Service", "服务", "Servis");
  return (
    <FormProvider {...form}>
      <Stack style={{ maxWidth: 480 }}>
        <SortableFieldArray
          fieldArrayName="items"
          getDefaultValue={() => ({ service: "" })}
          renderHeader={(index) => `${title} ${index + 1}`}
          renderFields={(index) => <ServiceField name={`items.${index}.service`} label={title} />}
        />
      </Stack>
    </FormProvider>
  );
}

/**
 * Binds a text field to one path of the form. It must be rendered inside `FormProvider`, where
 * `useFormContext` finds the form.
 */
function ServiceField({ name, label }: { name: string; label: string }) {
  const { watch, setValue } = useFormContext();
  // `watch` reads the value and has the form render again when it changes, so the text written by
  // `setValue` comes back into the field.
  return <TextField label={label} value={watch(name)} onChange={(text) => setValue(name, text)} />;
}

/**
 * The scene owns whether the popover is open: the button opens it, and the popover gets `setOpen`
 * to report a change.
 */
export function CellPopovers() {
  const say = useSay();
  const [isOpen, setOpen] = useState(false);
  // Shared by the button and the popover, which needs the element to place itself against.
  const cell = useRef<HTMLButtonElement>(null);
  return (
    <Stack $direction="horizontal">
      <Button $size="small" buttonRef={cell} onPress={() => setOpen(true)}>
        {say("12 May 2025", "2025年5月12日", "12 Mei 2025")}
      </Button>
      <TableCellPopover
        isOpen={isOpen}
        setOpen={setOpen}
        triggerRef={cell}
        placement="bottom left"
        offset={4}
        popoverWidth={200}
      >
        <Text style={{ padding: 16 }}>{say("Last visit", "上次到访", "Lawatan terakhir")}</Text>
      </TableCellPopover>
    </Stack>
  );
}

/**
 * It calls `useSay`, so it is a hook and must follow the rules of hooks. The ids do not depend on
 * the language, so the keys used in the scenes hold whichever text is shown. The array is new on
 * each render.
 */
function useColleagues(): Colleague[] {
  const say = useSay();
  return [
    { id: "farah", name: "Farah Aziz", task: say("Colour", "染发", "Warna rambut") },
    { id: "mei", name: "林美玲", task: say("Facials", "面部护理", "Rawatan muka") },
    { id: "kumar", name: "Kumar Raj", task: say("Massage", "按摩", "Urutan") },
  ];
}
