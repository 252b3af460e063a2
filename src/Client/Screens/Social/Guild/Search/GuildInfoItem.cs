namespace Yorunami.Client;

/// <summary>A guild's flyer. A tap opens its details.</summary>
public sealed class GuildInfoItem : Component
{
    // Two lines hold this many.
    private const int LongestMessage = 44;
    private const float Lift = 0.04f, LiftSeconds = 0.3f;

    [Wired] public GuildPlate plate = null!;
    [Wired] public Text description = null!, headline = null!;
    [Wired] public SceneObject sheet = null!, tape = null!;

    public GuildItemInfo guildInfo { get; private set; } = new();

    public static GuildInfoItem Add(SceneObject wall) =>
        ResoucesManage.LoadPrefab<GuildInfoItem>(PrefabPaths.GUILD_INFO_ITEM_PATH, wall)!;

    /// <param name="place">Among the flyers on its wall.</param>
    public void Pin(GuildItemInfo guild, int place)
    {
        SetData(guild);
        sheet.Tilt(place);
        tape.Transform.LocalAngles = sheet.Transform.LocalAngles * 4;
    }

    public void SetData(GuildItemInfo guild)
    {
        guildInfo = guild;
        plate.Show(guild);
        var message = guild.societyMessage.Replace('\n', ' ');
        description.Value = message.Length > LongestMessage ? message[..(LongestMessage - 1)] + "…" : message;
        headline.Value = LanguageManager.Get(
            guild.disbandTime != 0 ? "guildFlyerClosing" : guild.HasRoom ? "guildFlyerWanted" : "guildFlyerFull");
    }

    private void OnPointerClick()
    {
        if (PlayerData.IsOpen(PlayerData.IsOpenType.isOpenJoinGuild, LanguageManager.Get("guideName")))
            GuildItemDetailDlg.OpenFor(this, guildInfo.societyId);
        UiSound.Tap();
        Tween.Number(this, 0, MathF.PI, LiftSeconds, turn => sheet.Transform.LocalScale = new Vector3(1 + Lift * MathF.Sin(turn)))
            .Unscaled();
    }
}
