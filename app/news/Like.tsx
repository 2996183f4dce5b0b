import type { CampaignCacheMobile } from "../../model/news";
import { employees } from "../../model/roles";
import type { Wording } from "../runtime/texts";
import { IconButton } from "../widgets/Button";
import * as icons from "../widgets/icons";
import type { Look } from "../widgets/look";
import { ACT_LikeCampaign, DS_CampaignLike_Mobile } from "./likes";

interface Props extends Look {
  of: CampaignCacheMobile;
  caption?: Wording;
  count?: boolean;
}

/** The heart of a campaign, filled while the user likes it; beside it stands a caption, or how many like it. */
export function Like({ of: campaign, caption, count, ...look }: Props) {
  const { IsLiked } = DS_CampaignLike_Mobile(campaign);
  const { NumberOfLikes } = campaign;
  return (
    <IconButton
      class={["campaingLikeButton", IsLiked && "iconFilled", look.class]}
      icon={icons.like}
      caption={count ? String(NumberOfLikes) : caption}
      label={count ? [`Beğen, ${NumberOfLikes}`, `Like, ${NumberOfLikes}`] : ["Beğen", "Like"]}
      pressed={IsLiked}
      onTap={() => ACT_LikeCampaign(campaign)}
      may={employees}
    />
  );
}
