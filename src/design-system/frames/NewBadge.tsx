import { Badge } from "../badges/Badge.tsx";

/** Marks what has come lately. */
export function NewBadge() {
  return <Badge preset="new" i18nLabel="New" size="small" />;
}
