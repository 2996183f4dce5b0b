import { reasonFor } from "../runtime/flow";
import { inform } from "../runtime/messages";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

/** Opens the academy at an address that signs the user in there. */
export async function showGrivoAcademy(): Promise<void> {
  let TarvenAcademyResponse: { LoginUrl: string };
  try {
    TarvenAcademyResponse = await server.home.academySignOn();
  } catch (error) {
    console.warn(error);
    await inform(reasonFor(error, ["Bir hata oluştu.", "An error occurred."]));
    return;
  }
  await open("Kalto_Mobile.GrivoAcademy_Overview", { TarvenAcademyResponse });
}
