import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useTranslation } from "react-i18next";
import type { CheckoutCart } from "../../../contracts/records/CheckoutCart.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";
import { createFailureToast } from "../../design-system/toasts/createFailureToast.ts";
import { deleteCartDraft, listCartDrafts } from "../records/cartDraftCalls.ts";
import { useCheckoutActions, useCheckoutStore } from "./store/useCheckoutStore.ts";

const NONE: CheckoutCart[] = [];

/** The branch's saved carts. */
export function useDrafts() {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const { till, queryKey, changeList } = useDraftsCache();
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey,
    queryFn: () => listCartDrafts(till),
    // Other tills save and pay carts too, and a copy from an earlier visit may have been paid long ago.
    refetchOnMount: "always",
    meta: { cache: false },
  });

  const queryClient = useQueryClient();
  const deletion = useMutation({
    mutationKey: queryKey,
    async mutationFn(cartIds: string[]) {
      const outcomes = await Promise.allSettled(
        cartIds.map((cartId) => deleteCartDraft({ ...till, cartId })),
      );
      const left = cartIds.filter((_, place) => outcomes[place]?.status === "rejected");
      const failed = outcomes.find((outcome) => outcome.status === "rejected");
      await changeList((carts) =>
        carts.filter(({ cartId }) => left.includes(cartId) || !cartIds.includes(cartId)),
      );
      actions.setSelectedShelvedCartIds(left);
      actions.onAddNotifications(
        failed
          ? createFailureToast(failed.reason, { title: t("CartsNotDeleted") })
          : {
              toastId: createRandomId(),
              color: "success",
              iconName: "tick",
              title: t("FieldDeleted", { field: t("Cart") }),
            },
      );
    },
  });

  const carts = query.data ?? NONE;
  const isLoading = query.isFetching && !query.isFetchedAfterMount && carts.length === 0;
  return {
    data: carts,
    isFetching: query.isFetching,
    isLoading,
    /** They would push down what stands below them. Once a reading has failed, nothing waits for the next. */
    isExpected: isLoading && query.failureReason === null,
    error: query.error,
    refetch: query.refetch,
    /** Those that could not be deleted stay listed and ticked. */
    deleteShelvedCarts(cartIds: string[]) {
      // A double press comes before the button is drawn as busy.
      if (queryClient.isMutating({ mutationKey: queryKey }) === 0) deletion.mutate(cartIds);
    },
    isDeletting: deletion.isPending,
  };
}

/** "Save for later", without reading the list. A cart that was not saved stays on the screen. */
export function useCartShelving() {
  // The store's own, which fetches nobody back who has left the checkout in the meantime.
  const navigate = useCheckoutStore((state) => state.navigate);
  const { onCurrentCartShelved } = useCheckoutActions();
  const { changeList } = useDraftsCache();

  async function shelfCart(): Promise<void> {
    const saved = await onCurrentCartShelved();
    if (!saved) return;
    await changeList((carts) => [saved, ...carts.filter(({ cartId }) => cartId !== saved.cartId)]);
    navigate(ROUTES.CHECKOUT_CARTS);
  }

  return { shelfCart, isShelving: useCheckoutStore((state) => state.isCartShelving) };
}

function useDraftsCache() {
  const queryClient = useQueryClient();
  const businessId = useCheckoutStore((state) => state.business.businessId);
  const branchId = useCheckoutStore((state) => state.branch.branchId);
  const queryKey = QUERY_KEYS.checkout.carts(businessId, branchId);

  async function changeList(change: (carts: CheckoutCart[]) => CheckoutCart[]): Promise<void> {
    // An answer that is under way would put the old list back.
    await queryClient.cancelQueries({ queryKey });
    queryClient.setQueryData<CheckoutCart[]>(queryKey, (carts = []) => change(carts));
  }

  return { till: { businessId, branchId }, queryKey, changeList };
}
