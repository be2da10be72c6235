/** For what is changed in place afterwards. Files stay the ones that they are. */
export function copyValue<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(copyValue) as Value;
  if (Object(value).constructor !== Object || value === null || value === undefined) return value;
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, copyValue(part)])) as Value;
}
