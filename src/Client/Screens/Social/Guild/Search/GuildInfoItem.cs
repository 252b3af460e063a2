namespace Yorunami.Client;

/// <summary>The flyer of a guild. A tap opens the guild's details.</summary>
public sealed class GuildInfoItem : Component
{
    private const int CharactersInTwoLines = 44;
    private const float TapeTiltFactor = 4;
    private const float Lift = 0.04f, LiftSeconds = 0.3f;

    [Wired] public GuildPlate plate = null!;

    /// <summary>The guild's message, cut to two lines.</summary>
    [Wired] public Text description = null!;

    [Wired] public Text headline = null!;
    [Wired] public SceneObject sheet = null!, tape = null!;

    public GuildItemInfo guildInfo { get; private set; } = new();

    public static GuildInfoItem Add(SceneObject wall) =>
        ResoucesManage.LoadPrefab<GuildInfoItem>(PrefabPaths.GUILD_INFO_ITEM_PATH, wall)!;

    /// <param name="place">The place on the wall. Each place tilts its flyer in another way.</param>
    public void Pin(GuildItemInfo guild, int place)
    {
        SetData(guild);
        sheet.Tilt(place);
        tape.Transform.LocalAngles = sheet.Transform.LocalAngles * TapeTiltFactor;
    }

    public void SetData(GuildItemInfo guild)
    {
        guildInfo = guild;
        plate.Show(guild);
        var message = guild.societyMessage.Replace('\n', ' ');
        description.Value = message.Length > CharactersInTwoLines ? message[..(CharactersInTwoLines - 1)] + "…" : message;
        if (guild.IsDisbanded) headline.Value = LanguageManager.Get("guildFlyerClosing");
        else headline.Value = LanguageManager.Get(guild.HasRoom ? "guildFlyerWanted" : "guildFlyerFull");
    }

    private void OnPointerClick()
    {
        // A player who hasn't come far enough to join a guild is told so instead.
        if (GuildNews.CheckMayJoin()) GuildItemDetailDlg.OpenFor(this, guildInfo.societyId);
        UiSound.Tap();
        GrowAndShrink();
    }

    private void GrowAndShrink() =>
        Tween.Number(this, 0, MathF.PI, LiftSeconds, turn => sheet.Transform.LocalScale = new Vector3(1 + Lift * MathF.Sin(turn)))
            .Unscaled();
}
