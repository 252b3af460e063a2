/*
 * Lets a player found a guild: checks the inputs, asks for confirmation and sends the request to
 * the server. The name is kept and checked here, while GuildForm holds the emblem, the style and
 * the two longer texts. SetData has to run before the server answers Create, because
 * CreateCallBack uses guildControl to make the screen's tabs anew.
 */
namespace Yorunami.Client;

public sealed class GuildCreatPanel : GuildPanel
{
    [Wired] public GuildForm form = null!;
    [Wired] public InputField guildName = null!;
    [Wired] public Text createGuildCost = null!;
    [Wired] public Button createBtn = null!;

    /// <summary>What the figure beside the form says.</summary>
    [Wired] public Text words = null!;

    private GuildControl guildControl = null!;

    private static int Cost => DataManage.Parameters.createSocietyCostGold;

    private string TypedName => guildName.Text.Trim();

    // Each of these properties is a text that tells the player what is wrong, or null if nothing is.
    private string? NameWordFault =>
        GameUtilTool.hasSensitiveWord(TypedName) ? LanguageManager.Get("gonghuimingchengbaohanjinyongyu") : null;

    private string? NameLengthFault =>
        GuildLimits.Name.Allows(TypedName) ? null : LanguageManager.Get("gonghuimingchengzishubufu");

    /// <summary>
    /// Gold equal to the cost is enough. If the cost were 500, 499 gold would be a fault and 500
    /// wouldn't.
    /// </summary>
    private static string? GoldFault => player.gold < Cost ? LanguageManager.Get("gonghuichuangjianjinbibuzu") : null;

    public void SetData(GuildControl screen) => guildControl = screen;

    protected override void OnStarted()
    {
        form.Fill(new GuildItemInfo { icon = nameof(GuildIconType.GuildIcon02) });
        createGuildCost.Value = GameUtilTool.NumberThreeSprite(Cost);
        if (GoldFault is not null) createGuildCost.Color = Palette.Alert;

        // Without a feature's name, no message box appears. The texts below say which rank the player needs.
        var mayFound = PlayerData.IsOpen(PlayerData.IsOpenType.isOpenCreatGuild, out var rank, feature: "");
        createBtn.AllowIf(mayFound, LanguageManager.Get("guildFoundLater", rank));
        words.Value = mayFound ? LanguageManager.Get("guildSofaIsFree") : LanguageManager.Get("guildSofaWaits", rank);
    }

    private static void ShowGuildNameIsExit(GuildNameIsExistApi answer) =>
        MessageBoxManage.Tell(answer.IsTaken ? "gonghuimingchengyishiyong" : "gonghuimingchengkeyishiyong");

    private void OnChangeValueEvent() => guildName.DropEmoji();

    private void CheckGuildNameClick()
    {
        UiSound.Tap();
        // The server is asked only about a name that passes both local checks.
        var fault = NameWordFault ?? NameLengthFault;
        if (fault is not null) MessageBoxManage.ShowOneBtnPopup(fault);
        else this.Ask<GuildNameIsExistApi>(request => request.Request(TypedName)).Then(ShowGuildNameIsExit);
    }

    private void GuildIconClick()
    {
        form.ChooseIcon();
        UiSound.Tap();
    }

    private void EnterSystemClick()
    {
        form.ChooseNextStyle();
        UiSound.Tap();
    }

    private void CreateClick()
    {
        // The first fault in this order is the one the player sees, and ?? skips the checks after
        // it. Lengths come last, except that the name's length precedes those of the form.
        var fault = NameWordFault ?? form.WordFault ?? GoldFault ?? NameLengthFault ?? form.LengthFault;
        if (fault is null)
        {
            this.Confirm(LanguageManager.Get("guildCheckGold", Cost), Create, change: Change.Paying(Money.Gold, Cost));
            return;
        }

        // Banned words are struck from the texts. The name stays as it is, for the player to change.
        if (fault == form.WordFault) form.StrikeBannedWords();
        // The fault was read before the words were struck, so the popup still names it. Nothing is
        // sent until the player taps again.
        MessageBoxManage.ShowOneBtnPopup(fault);
    }

    private void Create() => this.Ask<CreateGuildApi>(
        request => request.Request(
            $"{form.guildIconType}", TypedName, form.Introduction, form.Message, form.StyleNumber))
        .Then(CreateCallBack);

    private void CreateCallBack()
    {
        // This comes first because GetGuildInfoCallBack chooses the tabs from the state that
        // Guilds holds.
        Guilds.BecomeMaster();
        guildControl.GetGuildInfoCallBack();
    }
}
