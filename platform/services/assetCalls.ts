/*
 * Handles the calls on a business's files, from adding and confirming to listing, signing and
 * deleting. Each handler checks the caller against the business in the path before the functions
 * of assets.ts do the work. For most calls membership is enough; listing and deleting also need a
 * level, and which one depends on whether a customer is involved.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { AssetCalls } from "../../contracts/services/AssetCalls.ts";
import {
  addAsset,
  confirmAsset,
  deleteAsset,
  findAsset,
  listAssets,
  measureStorage,
  signAddresses,
  toFilePath,
} from "../assets.ts";
import { requireCustomers, requireService } from "../customers/customerRights.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { Refusal } from "../Refusal.ts";
import { listFileUses } from "./listFileUses.ts";
import { requireLevel, requireMember } from "./rights.ts";

export const assetCalls: ServiceHandlers<AssetCalls> = {
  "/business/{businessId}/assets": {
    // The rest of the context goes on as tools, without the caller, so the check has to happen
    // here.
    post({ params: { businessId }, body, caller, ...tools }) {
      requireMember(caller, businessId);
      return addAsset(tools, businessId, body);
    },
  },
  "/business/{businessId}/assets/{assetId}/confirm": {
    post({ params: { businessId, assetId }, body, caller, store }) {
      requireMember(caller, businessId);
      confirmAsset(store, businessId, assetId, body);
    },
  },
  "/business/{businessId}/storage": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return measureStorage(store, businessId);
    },
  },
  "/business/{businessId}/assets/list": {
    post({ params: { businessId }, body, caller, ...tools }) {
      // Files of one customer fall under the rights to customers, and all others under "tools".
      // The choice rests on the request's customerId, as there is no single asset to look at yet.
      if (body.customerId) requireService(caller, businessId, PERMISSION_LEVEL.VIEW);
      else requireLevel(requireMember(caller, businessId), "tools", PERMISSION_LEVEL.VIEW);
      return listAssets(tools, businessId, body);
    },
  },
  "/business/{businessId}/assets/{assetId}": {
    delete({ params: { businessId, assetId }, caller, store }) {
      // Membership is checked before the lookup, so an outsider is refused whether or not the
      // asset exists. The second check has to wait for the asset, because its stored customerId
      // decides which right is needed.
      const member = requireMember(caller, businessId);
      const asset = findAsset(store, businessId, assetId);
      if (asset.customerId) requireCustomers(caller, businessId, PERMISSION_LEVEL.EDIT);
      else requireLevel(member, "tools", PERMISSION_LEVEL.EDIT);
      // Uses are searched by file path, not by asset id. A single one stops the deletion before
      // anything has changed, and the message names them all, joined by commas.
      const uses = listFileUses(store, businessId, toFilePath(asset));
      if (uses.length > 0) {
        throw new Refusal(409, `This file is in use: ${uses.join(", ")}. Replace or remove it there first.`);
      }
      deleteAsset(store, businessId, assetId);
    },
  },
  "/business/{businessId}/assets/batch-signed-urls": {
    post({ params: { businessId }, body: { assetIds }, caller, ...tools }) {
      requireMember(caller, businessId);
      return { urls: signAddresses(tools, businessId, assetIds) };
    },
  },
  "/business/{businessId}/assets/session-cookie": {
    // Every file here is public, so there is nothing that a cookie would open.
    post({ params: { businessId }, caller }) {
      requireMember(caller, businessId);
      return { enabled: false };
    },
  },
};
