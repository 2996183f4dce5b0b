import type { CampaignCacheMobile } from "../../model/news";
import { employees } from "../../model/roles";
import type { Text } from "../runtime/texts";
import { IconButton } from "../widgets/Button";
import * as icons from "../widgets/icons";
import type { Look } from "../widgets/look";
import { ACT_LikeCampaign, DS_CampaignLike_Mobile } from "./likes";

/** The heart of a campaign, filled while the user likes it; `caption` stands beside it. */
export function Like({ of: campaign, caption, ...look }: Look & { of: CampaignCacheMobile; caption?: Text }) {
  const { IsLiked } = DS_CampaignLike_Mobile(campaign);
  return (
    <IconButton
      class={["campaingLikeButton", IsLiked && "iconFilled", look.class]}
      icon={icons.like}
      caption={caption}
      label={IsLiked ? ["Beğeniyi geri al", "Unlike"] : ["Beğen", "Like"]}
      onTap={() => ACT_LikeCampaign(campaign)}
      may={employees}
    />
  );
}
