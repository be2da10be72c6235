import type { ReactNode } from "react";
import { get, useFormContext, useFormState, useWatch } from "react-hook-form";
import { SortableFieldArray } from "../../../../design-system/lists/SortableFieldArray.tsx";
import { type ItemOptions, useItemOptions } from "./useItemOptions.ts";

export interface RuleRowProps<Rule> {
  rule: Rule;
  onChange: (changes: Partial<Rule>) => void;
  /** What is wrong with the rule, by field; the messages are text keys. */
  errors: { [Field in keyof Rule]?: { message?: string } } | undefined;
  itemOptions: ItemOptions;
}

export interface RuleListProps<Rule> {
  /** The list's name in the form around it. */
  name: string;
  /** Stands before each rule's number. */
  title: string;
  createRule: () => Rule;
  Row: (props: RuleRowProps<Rule>) => ReactNode;
}

/** Rules in the order in which they are tried. Two change places when one is drawn onto the other. */
export function RuleList<Rule extends object>({ name, title, createRule, Row }: RuleListProps<Rule>) {
  const itemOptions = useItemOptions();
  return (
    <SortableFieldArray
      fieldArrayName={name}
      getDefaultValue={createRule}
      renderHeader={(index) => `${title} ${index + 1}`}
      renderFields={(index) => <WatchedRule path={`${name}.${index}`} Row={Row} itemOptions={itemOptions} />}
    />
  );
}

interface WatchedRuleProps<Rule> extends Pick<RuleListProps<Rule>, "Row"> {
  path: string;
  itemOptions: ItemOptions;
}

/** Typing in one rule draws no other. */
function WatchedRule<Rule extends object>({ path, Row, itemOptions }: WatchedRuleProps<Rule>) {
  const { setValue } = useFormContext();
  const { errors } = useFormState({ name: path });
  const rule: Rule | undefined = useWatch({ name: path, compute: (value) => value && { ...value } });
  function change(changes: Partial<Rule>) {
    for (const [field, value] of Object.entries(changes))
      setValue(`${path}.${field}`, value, { shouldDirty: true, shouldValidate: true });
  }
  return rule && <Row rule={rule} onChange={change} errors={get(errors, path)} itemOptions={itemOptions} />;
}
