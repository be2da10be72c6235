import type { CheckoutCart } from "../../../contracts/records/CheckoutCart.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { settleWrite } from "../../core/services/lostAnswers.ts";
import { catalogueApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

interface Till {
  businessId: string;
  branchId: string;
}

const CARTS = "/b/{businessId}/branches/{branchId}/carts";

export async function listCartDrafts(path: Till): Promise<CheckoutCart[]> {
  const { result } = await takeBody(
    catalogueApi.POST(CARTS, { params: { path }, headers: await getAuthHeaders() }),
  );
  return result ?? [];
}

/** After a lost answer it counts as saved only if the service holds this very state of the cart. */
export const saveCartDraft = ({ cart, ...path }: Till & { cart: CheckoutCart }): Promise<CheckoutCart> =>
  settleWrite(
    async () =>
      takeBody(catalogueApi.PUT(CARTS, { params: { path }, body: cart, headers: await getAuthHeaders() })),
    async () => (await listCartDrafts(path)).find((saved) => isSameDraft(saved, cart)),
  );

export const isSameDraft = (one: CheckoutCart, other: CheckoutCart): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

export async function deleteCartDraft({ cartId, ...path }: Till & { cartId: string }): Promise<void> {
  await settleWrite(
    async () => {
      await takeAnswer(
        catalogueApi.DELETE(CARTS, { params: { path }, body: { cartId }, headers: await getAuthHeaders() }),
      );
      return true;
    },
    async () => (await listCartDrafts(path)).every((saved) => saved.cartId !== cartId) || undefined,
  );
}
