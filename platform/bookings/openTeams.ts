import type { Service } from "../../contracts/records/Service.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";

export type Teams = ReturnType<typeof openTeams>;

/** Who does a service in a branch, and whether its guests share a member. */
export function openTeams(store: RecordStore, businessId: string) {
  const members = shelfOf(store, "members").list(businessId);
  const branchesOf = new Map(
    members.map(({ userId, branches = [] }) => [
      userId,
      branches.flatMap(({ branchId, serviceTeam }) => (serviceTeam ? branchId : [])),
    ]),
  );
  /** Some owners are in no branch's team, and serve wherever they are needed. */
  function listServing(ids: string[], branchId: string | undefined): string[] {
    return ids.filter((id) => {
      const branchIds = branchesOf.get(id) ?? [];
      return branchIds.length === 0 || branchIds.some((own) => own === branchId);
    });
  }

  return {
    listTeam: ({ dependsOnMembers }: Partial<Service>, branchId: string | undefined): string[] =>
      listServing(dependsOnMembers ?? [], branchId).filter((id) => branchesOf.has(id)),

    /** Two places for each member at least, in every branch, whoever of them has left since. */
    isClass({ dependsOnMembers, dependsOnServiceSlot }: Partial<Service>): boolean {
      const listed = dependsOnMembers ?? [];
      const branchIds = [undefined, ...listed.flatMap((id) => branchesOf.get(id) ?? [])];
      const most = Math.max(...branchIds.map((branchId) => listServing(listed, branchId).length));
      return listed.length > 0 && (dependsOnServiceSlot ?? 0) >= 2 * most;
    },
  };
}
