import { focusManager, useQueryClient } from "@tanstack/react-query";
import { useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import { matchPath, Outlet, useLocation, useNavigate } from "react-router";
import { useStore } from "zustand";
import type { CatalogueStatus } from "../../../contracts/catalogue.ts";
import { PERMISSION_LEVEL } from "../../../contracts/permissions.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { CheckoutCart } from "../../../contracts/records/CheckoutCart.ts";
import { isActive } from "../../catalogue/records/rules.ts";
import { useCommissionPatterns } from "../../catalogue/records/useCommissionPatterns.ts";
import { useDiscounts } from "../../catalogue/records/useDiscounts.ts";
import { usePackages } from "../../catalogue/records/usePackages.ts";
import { useProducts } from "../../catalogue/records/useProducts.ts";
import { useRewardPrograms } from "../../catalogue/records/useRewardPrograms.ts";
import { useServices } from "../../catalogue/records/useServices.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { requestModulePreload } from "../../core/device/serviceWorker.ts";
import { useHaptics } from "../../core/device/useHaptics.ts";
import { RESOURCE_TYPE } from "../../core/permissions/RESOURCE_TYPE.ts";
import { useAccessControl, useCanUserAccessThisPage } from "../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { useEachDay } from "../../core/time/useEachDay.ts";
import { ToastStack } from "../../design-system/toasts/ToastStack.tsx";
import { useBluetoothPrinter } from "../../devices/records/useBluetoothPrinter.ts";
import { OpenWorkContext } from "../../shell/errors/OpenWorkContext.ts";
import { NoAccessPage } from "../../shell/header/NoAccessPage.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { useMembers } from "../../team/records/useMembers.ts";
import { constructFinalMemberIds } from "../records/commission/constructFinalMemberIds.ts";
import { refreshAfterSale, refreshTillRules } from "../records/payment/refreshAfterSale.ts";
import { usePosSettings } from "../records/usePosSettings.ts";
import { OpenSaleQuestions, type OpenSaleQuestionsProps } from "./OpenSaleQuestions.tsx";
import { UnknownOutcomeDialog } from "./payment/UnknownOutcomeDialog.tsx";
import { useOutcomeAfterLeaving } from "./payment/useOutcomeAfterLeaving.ts";
import { StrandedSale } from "./StrandedSale.tsx";
import { type CheckoutCallbacks, holdsOpenSale, isCartLocked } from "./store/CheckoutData.ts";
import { createCheckoutStore, type TessaroCheckoutStore } from "./store/createCheckoutStore.ts";
import { CheckoutContext, CheckoutStoreContext } from "./store/useCheckoutStore.ts";
import { isOfAnyCart } from "./store/visitNotices.ts";

const PAYMENT_PAGES = [ROUTES.CHECKOUT_REVIEW_PAYMENT, ROUTES.CHECKOUT_PAYMENT];

interface TillProps {
  business: Business;
  branch: Branch;
}

/** Around every page of the checkout. Another business or branch is another till, with a cart of its own. */
export function CheckoutLayout() {
  const { business } = useAppContext();
  const chosen = useAppStore((state) => state.currBranch);
  const onUpdateCurrBranch = useAppStore((state) => state.onUpdateCurrBranch);
  const [held, setHeld] = useState(chosen);
  // A till with an open sale stays in its branch until the cashier agrees to leave it.
  const isMoving = chosen !== null && held !== null && held.branchId !== chosen.branchId;
  if (!isMoving && held !== chosen) setHeld(chosen);
  const move = useMemo(
    () => (isMoving ? { go: () => setHeld(chosen), stay: () => onUpdateCurrBranch(held) } : undefined),
    [isMoving, chosen, held, onUpdateCurrBranch],
  );
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.CHECKOUT });
  // Nothing is read, and no address is acted on, for a member who does not work at the till.
  if (!canView && !isMoving) return <PageLayout href={ROUTES.CHECKOUT} />;
  const branch = isMoving ? held : chosen;
  if (!business) return null;
  if (!branch) {
    return (
      <PageLayout>
        <NoAccessPage />
      </PageLayout>
    );
  }
  return (
    <Till key={`${business.businessId}|${branch.branchId}`} business={business} branch={branch} move={move} />
  );
}

function Till({ business, branch, move }: TillProps & OpenSaleQuestionsProps) {
  const store = useTillStore({ business, branch });
  const posSettings = useSettingsFlow(store);
  useFreshRules(store, business.businessId);
  useEarnersOfCart(store);
  useNextSale(store);
  // An open sale may be paid on another day than it began.
  useEachDay(() => store.getState().onDayBegun());
  useOutcomeAfterLeaving(store);
  const { services, getServiceById } = useServices();
  const { products, getProductById } = useProducts();
  const { packages, getPackageById } = usePackages();
  const discounts = useDiscounts();
  const getDiscountById = discounts.optionStatus === "finished" ? discounts.getDiscountById : undefined;
  useLayoutEffect(() => {
    const lookups = { getServiceById, getProductById, getPackageById, getDiscountById };
    store.getState().onCatalogueUpdated(lookups);
  }, [store, getServiceById, getProductById, getPackageById, getDiscountById]);
  const notifications = useStore(store, (state) => state.notifications);
  const { pathname } = useLocation();
  const isPaying = PAYMENT_PAGES.some((page) => matchPath(page, pathname));
  useEffect(() => {
    if (isPaying) store.getState().onTillShownAgain();
  }, [store, isPaying]);
  const isUnsettled = useStore(store, (state) => state.unsettledPayment !== null);
  const isOpen = useStore(store, holdsOpenSale);
  useEffect(() => {
    if (isOpen) fetchReceiptPage();
  }, [isOpen]);

  const context = useMemo(() => {
    const catalogue = { services, products, packages, getServiceById, getProductById, getPackageById };
    return { store, posSettings, branch, ...catalogue };
  }, [
    store,
    posSettings,
    branch,
    services,
    products,
    packages,
    getServiceById,
    getProductById,
    getPackageById,
  ]);

  return (
    <CheckoutStoreContext value={store}>
      <CheckoutContext value={context}>
        <OpenWorkContext value={isOpen ? <StrandedSale /> : undefined}>
          <Outlet />
        </OpenWorkContext>
        <OpenSaleQuestions move={move} />
        {isUnsettled && <UnknownOutcomeDialog />}
        <ToastStack
          // There the payment's own notices name it, which it would cover.
          toasts={isPaying ? notifications.filter(isOfAnyCart) : notifications}
          position="fixed-bottom-right"
          onToastRemoved={store.getState().onNotificationsDismissed}
        />
      </CheckoutContext>
    </CheckoutStoreContext>
  );
}

/** Asked for with the first sale after a start: the page worker reads the list of all files for it. */
let keptPages: Promise<void> | undefined;

/**
 * The server may have another version by the time the sale is paid, and none of this one's files. What fails here is
 * fetched again then.
 */
function fetchReceiptPage(): void {
  keptPages ??= requestModulePreload("checkout");
  void Promise.allSettled([
    import("./completed/CheckoutCompletedPage.tsx"),
    import("./completed/MobileCheckoutCompletedPage.tsx"),
    keptPages,
  ]);
}

function useTillStore({ business, branch }: TillProps): TessaroCheckoutStore {
  const { currUser } = useAppContext();
  const queryClient = useQueryClient();
  const haptics = useHaptics();
  const { handleKickDrawer } = useBluetoothPrinter();
  const { permissionLevel } = useAccessControl({ resourceType: RESOURCE_TYPE.PAYMENT });
  const checkoutCallbacksRef = useRef<CheckoutCallbacks>({});
  useEffect(() => {
    checkoutCallbacksRef.current = {
      seesAllPayments: permissionLevel >= PERMISSION_LEVEL.VIEW,
      onCashPaymentCompleted: () => void handleKickDrawer(),
      onPaymentSubmitted(payment) {
        refreshAfterSale(queryClient, payment);
        haptics.success();
      },
    };
  });

  // An answer that arrives after the cashier has left the checkout must not fetch her back.
  const navigate = useNavigate();
  const navigateRef = useRef<typeof navigate>(undefined);
  useLayoutEffect(() => {
    navigateRef.current = navigate;
    return () => {
      navigateRef.current = undefined;
    };
  }, [navigate]);

  const [store] = useState(() =>
    createCheckoutStore({
      business,
      branch,
      currentUser: currUser,
      navigate: (path, options) => void navigateRef.current?.(path, options),
      checkoutCallbacksRef,
    }),
  );
  return store;
}

/** In layout effects, so that the store has them before a page acts on its address. */
function useSettingsFlow(store: TessaroCheckoutStore) {
  const { posSettings = null } = usePosSettings();
  const { defaultCommissionPattern, getCommissionPatternById, ...patterns } = useCommissionPatterns();
  const { rewardPrograms, getRewardProgramById, ...programs } = useRewardPrograms();
  const firstProgram = rewardPrograms.find(isActive) ?? null;
  useLayoutEffect(() => {
    if (posSettings) store.getState().onPosSettingsUpdated(posSettings);
  }, [store, posSettings]);
  useLayoutEffect(() => {
    store.getState().onDefaultCommissionPatternUpdated(defaultCommissionPattern);
  }, [store, defaultCommissionPattern]);
  useLayoutEffect(() => {
    store.getState().onRewardProgramSettingsUpdated(firstProgram);
  }, [store, firstProgram]);

  const newPattern = useStore(store, ({ currentCart }) => {
    const held = currentCart.commissionPattern;
    const current = patterns.optionStatus === "finished" ? getCommissionPatternById(held?.patternId) : held;
    return findNewRules(currentCart, held, current, defaultCommissionPattern);
  });
  const newProgram = useStore(store, ({ currentCart }) => {
    const held = currentCart.rewardProgram;
    const current = programs.optionStatus === "finished" ? getRewardProgramById(held?.programId) : held;
    return findNewRules(currentCart, held, current, firstProgram);
  });
  useLayoutEffect(() => {
    if (newPattern !== undefined) store.getState().onCommissionPatternReplaced(newPattern);
  }, [store, newPattern]);
  useLayoutEffect(() => {
    if (newProgram !== undefined) store.getState().onRewardProgramSelected(newProgram);
  }, [store, newProgram]);
  return posSettings;
}

/** Deleted members earn nothing by the cart. While the list is read again it may lack a new one, so this waits. */
function useEarnersOfCart(store: TessaroCheckoutStore): void {
  const { getMemberById, optionStatus, isFetching } = useMembers();
  const isRead = optionStatus === "finished" && !isFetching;
  const hasDeleted = useStore(
    store,
    (state) =>
      isRead &&
      !isCartLocked(state) &&
      constructFinalMemberIds(state.currentCart).some((id) => !getMemberById(id)),
  );
  useLayoutEffect(() => {
    if (hasDeleted) store.getState().onEarnersDeleted(getMemberById);
  }, [store, hasDeleted, getMemberById]);
}

/** The dashboard may have stood open since yesterday, on this page or another. A sale begins on the menu. */
function useFreshRules(store: TessaroCheckoutStore, businessId: string): void {
  const queryClient = useQueryClient();
  const isMenu = useLocation().pathname === ROUTES.CHECKOUT_MENU;
  const saleBegunAt = useStore(store, (state) => state.saleBegunAt);
  useEffect(() => {
    if (isMenu || saleBegunAt === 0) refreshTillRules(queryClient, businessId);
  }, [queryClient, businessId, isMenu, saleBegunAt]);
  useEffect(
    () =>
      focusManager.subscribe((isFocused) => {
        if (!isFocused) return;
        refreshTillRules(queryClient, businessId);
        store.getState().onTillShownAgain();
      }),
    [store, queryClient, businessId],
  );
}

/**
 * A saved cart, the last sale and the copy on the device may bring along rules that were changed, deleted or made
 * inactive since. Returns what takes their place, and undefined while they hold.
 */
function findNewRules<Rules extends { status?: CatalogueStatus }>(
  { submittedPayment }: CheckoutCart,
  held: Rules | null | undefined,
  current: Rules | null | undefined,
  ofBusiness: Rules | null,
): Rules | null | undefined {
  if (submittedPayment || !held) return undefined;
  const due = current && isActive(current) ? current : ofBusiness;
  return due === held ? undefined : due;
}

/** A recorded sale is shown on the completed page only. Going to any other page starts the next one. */
function useNextSale(store: TessaroCheckoutStore): void {
  const { pathname } = useLocation();
  useLayoutEffect(() => {
    const { currentCart, onCurrentCartReset } = store.getState();
    if (currentCart.submittedPayment && !matchPath(ROUTES.CHECKOUT_COMPLETED, pathname)) onCurrentCartReset();
  }, [store, pathname]);
}
