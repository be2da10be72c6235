// Turns the filters of a list into conditions on the stored records.
import type { SQLInputValue } from "node:sqlite";
import { LIST_OPERATOR, type ListFilter } from "../contracts/lists.ts";
import { foldText } from "../rules/foldText.ts";

export interface RecordFilter extends Pick<ListFilter, "operator" | "value"> {
  /**
   * Where the record holds the value: "status", "voucher.name", "memberIds" (any entry of the list will do) or
   * "customers[].name". Of "paymentId|" only what follows the "|" counts, without the business's id before it. With
   * several fields one has to fit.
   */
  fields: string[];
  /** A record that fits this one will do as well. */
  or?: RecordFilter;
}

/** For a record it is enough to fit one of them; of none there is no filter. */
export const anyOf = (filters: RecordFilter[]): RecordFilter[] =>
  filters.length > 0 ? [filters.reduce((or, filter) => ({ ...filter, or }))] : [];

export interface Condition {
  sql: string;
  values: SQLInputValue[];
}

export function toCondition({ or, ...filter }: RecordFilter): Condition {
  if (or !== undefined) {
    const [one, other] = [toCondition(filter), toCondition(or)];
    return { sql: `(${one.sql} OR ${other.sql})`, values: [...one.values, ...other.values] };
  }
  const { fields, operator, value } = filter;
  const isNegated = operator === LIST_OPERATOR.DIFFERS || operator === LIST_OPERATOR.LACKS;
  const isSearch = operator === LIST_OPERATOR.CONTAINS || operator === LIST_OPERATOR.LACKS;
  const comparison = typeof value === "number" ? NUMBER_COMPARISON[operator] : TEXT_COMPARISON[operator];
  const exact = typeof value === "number" ? value : String(value);
  const compared = isSearch ? foldText(String(value)) : exact;
  const tests = fields.map((field) => {
    const [list = field, inner] = field.replace("|", "").split("[].");
    const whole = inner === undefined ? HELD : "held.value ->> ?";
    const held = field.endsWith("|") ? `substr(held.value, instr(held.value, '|') + 1)` : whole;
    return {
      sql: `EXISTS (SELECT 1 FROM json_each(body, ?) AS held WHERE ${comparison.replace("HELD", held)})`,
      values: [toPath(list), ...(inner === undefined ? [] : [toPath(inner)]), compared],
    };
  });
  return {
    sql: `${isNegated ? "NOT " : ""}(${tests.map(({ sql }) => sql).join(" OR ")})`,
    values: tests.flatMap(({ values }) => values),
  };
}

// SQLite reads a JSON true as 1; filters say "true".
const HELD = "iif(held.type IN ('true', 'false'), held.type, held.value)";

const TEXT_COMPARISON = {
  "=": "CAST(HELD AS TEXT) = ?",
  "!=": "CAST(HELD AS TEXT) = ?",
  ":": "instr(fold(CAST(HELD AS TEXT)), ?) > 0",
  "!:": "instr(fold(CAST(HELD AS TEXT)), ?) > 0",
  "<": "HELD < ?",
  "<=": "HELD <= ?",
  ">": "HELD > ?",
  ">=": "HELD >= ?",
} satisfies Record<LIST_OPERATOR, string>;

const NUMBER_COMPARISON = { ...TEXT_COMPARISON, "=": "HELD = ?", "!=": "HELD = ?" };

export const toPath = (field: string) => `$."${field.replaceAll('"', "").replaceAll(".", '"."')}"`;
