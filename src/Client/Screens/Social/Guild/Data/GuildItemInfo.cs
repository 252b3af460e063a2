using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class GuildItemInfo
{
    public int societyId { get; set; }
    public string name { get; set; } = "";
    public string icon { get; set; } = "";
    public string description { get; set; } = "";
    public string societyMessage { get; set; } = "";
    public int leaderPlayerId { get; set; }
    public int createrPlayerId { get; set; }
    public int memberCount { get; set; }
    public int maxMember { get; set; }
    public bool autoApprove { get; set; }

    /// <summary>When a disbanded guild will end, in milliseconds of the server's clock. For other guilds it is 0.</summary>
    public long disbandTime { get; set; }

    /// <summary>1 if <see cref="IsDisbanded"/> is true, otherwise 0.</summary>
    public int status { get; set; }

    public int level { get; set; }

    /// <summary>The number of the guild's style of play, from 1.</summary>
    public int mSocietyFlagId { get; set; }

    /// <summary>When the guild was founded, in milliseconds of the server's clock.</summary>
    public long created { get; set; }
    public List<GuildMemberInfo> guildMembers { get; set; } = [];

    public bool HasRoom => memberCount < maxMember;

    public bool IsDisbanded => disbandTime != 0;

    /// <summary>The emblem of the guild. If this client doesn't know it, this is the first one.</summary>
    public GuildIconType IconType => Enum.GetValues<GuildIconType>().FirstOrDefault(type => $"{type}" == icon);

    public int StyleIndex => Math.Clamp(mSocietyFlagId, 1, GuildLimits.Styles) - 1;

    public void Decode(JsonObject data)
    {
        name = data.Text("name");
        icon = data.Text("icon");
        description = data.Text("description");
        societyMessage = data.Text("publicInformation", "");
        societyId = data.Int("societyId", 0);
        leaderPlayerId = data.Int("leaderPlayerId", 0);
        createrPlayerId = data.Int("createrPlayerId", 0);
        memberCount = data.Int("memberCount", 0);
        maxMember = data.Int("maxMember", 0);
        status = data.Int("status", 0);
        level = data.Int("level", 0);
        mSocietyFlagId = data.Int("mSocietyFlagId", 0);
        autoApprove = bool.Parse(data.Text("autoApprove", "false"));
        disbandTime = data.Long("disbandTime", 0);
        created = data.Long("created", 0);
        guildMembers = data.Array("members")?.FromTexts<GuildMemberInfo>((member, text) => member.DecodeByString(text)) ?? [];
    }
}
