// Who the landing page introduces. A member may have an entry for each branch, and one for none.
import type { MemberIntroEntry } from "../../../../../../contracts/records/LandingPageWidget.ts";

type Entries = readonly MemberIntroEntry[];
type Place = Pick<MemberIntroEntry, "id" | "branchId">;

const isAt = (place: Place) => (entry: MemberIntroEntry) =>
  entry.id === place.id && entry.branchId === place.branchId;

/** Everybody is, unless the branch's entry says otherwise, or the profile's where the branch has none. */
export function isIntroduced(entries: Entries, place: Place): boolean {
  const entry = entries.find(isAt(place)) ?? entries.find(isAt({ id: place.id }));
  return entry?.visible !== false;
}

export function introduce(entries: Entries, place: Place, visible: boolean): MemberIntroEntry[] {
  const at = entries.findIndex(isAt(place));
  return at < 0
    ? [...entries, { ...place, visible, displayOrder: entries.length }]
    : entries.map((entry, index) => (index === at ? { ...entry, visible } : entry));
}

/** Where a member's profile is read: the entry without a branch, or any other as long as there is none. */
export const findProfile = (entries: Entries, id: string) =>
  entries.find(isAt({ id })) ?? entries.find((entry) => entry.id === id);

/**
 * Changes all entries of a member. What the profile leaves out, such as `visible`, each keeps for itself. One without a
 * branch is always among them: a branch that has no entry of its own shows that.
 */
export function writeProfile(
  entries: Entries,
  profile: Omit<MemberIntroEntry, "branchId">,
): MemberIntroEntry[] {
  const written = entries.map((entry) => (entry.id === profile.id ? { ...entry, ...profile } : entry));
  if (entries.some(isAt({ id: profile.id }))) return written;
  const imageUrl = findProfile(entries, profile.id)?.imageUrl ?? "";
  return [...written, { imageUrl, visible: true, ...profile }];
}
