import { Told } from "../runtime/flow";
import { warn } from "../runtime/messages";
import { ServerError } from "../runtime/server";

/** For calls that anybody may make: `.catch(sayingCrowded)`. All phones of a network share its tries, and a stranger may have used them up. */
export function sayingCrowded(error: unknown): never {
  if (!(error instanceof ServerError && error.code === "wait")) throw error;
  const text = [
    "Bu ağdan çok fazla deneme yapıldı. Wi-Fi bağlantısını kapatıp mobil veriyle tekrar deneyin ya da birkaç dakika bekleyin.",
    "There were too many tries from this network. Turn off Wi-Fi and try again with mobile data, or wait a few minutes.",
  ] as const;
  throw new Told(text, warn);
}
