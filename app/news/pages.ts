import "./announcementPages";
import "./campaignPages";
import "./jobPages";
