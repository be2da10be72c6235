// What the compiler must refuse: each expectation below is itself an error once the call is accepted.
import { accountApi, businessApi } from "./serviceClients.ts";

export async function makeWrongCalls() {
  // @ts-expect-error: the service has no such address
  await businessApi.GET("/nowhere");
  // @ts-expect-error: the address has no such method
  await businessApi.DELETE("/business/{businessId}", { params: { path: { businessId: "b" } } });
  // @ts-expect-error: a path parameter is missing
  await businessApi.GET("/business/{businessId}", { params: { path: {} } });
  // @ts-expect-error: the body has the wrong type
  await accountApi.POST("/initial", { body: { userEmail: 5 } });
  const { data } = await accountApi.POST("/initial", { body: { userEmail: "a@b.test" } });
  // @ts-expect-error: the answer has no such field
  return data?.results;
}
