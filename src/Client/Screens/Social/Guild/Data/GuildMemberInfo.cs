namespace Yorunami.Client;

/// <summary>A member of a guild.</summary>
public sealed class GuildMemberInfo : GuildPerson
{
    public static GuildMemberInfo Of(PlayerData player) => new()
    {
        playerId = player.playerId,
        name = player.name,
        rank = player.rank,
        type = player.type,
        gender = player.gender,
        snsIconUrl = player.snsIconUrl,
        lastLogin = player.lastLogin,
        motto = player.Motto,
        status = player.status,
    };

    public void DecodeByString(string value)
    {
        var fields = new CompactText(value);
        playerId = fields.Int(0);
        name = fields.Text(1);
        rank = fields.Int(2);
        type = fields.Int(3);
        gender = fields.Int(4);
        snsIconUrl = fields.Text(5);
        lastLogin = fields.Long(6);
        redwhiteCoin = fields.Int(7);
        motto = PlayerData.MottoOrGreeting(fields.Text(8));
        status = (PlayerStatus)fields.Int(9);
    }
}
