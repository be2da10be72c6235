/*
 * Picks one editor by the input type of the property and passes all props on unchanged. It holds
 * no state itself; each editor decides when to call onValueChange.
 */
import { Text } from "../../typography/Text.tsx";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import { DateFilterEditor } from "./DateFilterEditor.tsx";
import { DateRangeFilterEditor } from "./DateRangeFilterEditor.tsx";
import { MonthFilterEditor } from "./MonthFilterEditor.tsx";
import { OptionFilterEditor } from "./OptionFilterEditor.tsx";
import { TextFilterEditor } from "./TextFilterEditor.tsx";

/** Chooses the value of a filter in the way that suits its property. */
export function FilterValueEditor(props: FilterValueEditorProps) {
  // Renamed with a capital, since JSX takes a tag in lower case for an HTML element.
  const { inputType, customInputComponent: CustomEditor } = props.filteringProperty;
  switch (inputType) {
    case "select":
      return <OptionFilterEditor {...props} />;
    case "date":
    // Shares the day editor, which has no input for the time.
    case "date-time":
      return <DateFilterEditor {...props} />;
    case "date-range":
      return <DateRangeFilterEditor {...props} />;
    case "date-months":
      return <MonthFilterEditor {...props} />;
    case "custom":
      return CustomEditor ? (
        <CustomEditor {...props} />
      ) : (
        <Text>No custom component provided for this filter</Text>
      );
    // Numbers, money and a property without a type land here too; the text editor tells them apart
    // itself.
    default:
      return <TextFilterEditor {...props} />;
  }
}
