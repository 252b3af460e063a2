/*
 * Holds the master's changes in the form and in autoApprove, and sends them to the server only on
 * saving. Neither saving nor disbanding closes the popup directly: it closes on
 * GUILD_EDIT_GUILD_CALLBACK, or when the player leaves the guild. SetData has to come before
 * OnOpening, which fills the inputs from guildInfo.
 */
namespace Yorunami.Client;

/// <summary>The popup in which the master changes the guild's texts and rules, or disbands the guild.</summary>
public sealed class GuildInfoEditorDlg : PopupView
{
    [Wired] public GuildForm form = null!;
    [Wired] public Text guildName = null!;
    [Wired] public Toggle autoAcceptOn = null!, autoAcceptOff = null!;
    [Wired] public SceneObject disbandBtn = null!;

    private GuildItemInfo guildInfo = new();
    private bool autoApprove;

    public void SetData(GuildItemInfo guild) => guildInfo = guild;

    protected override void OnOpening()
    {
        Listen(EngineEventType.GUILD_EDIT_GUILD_CALLBACK, EditOrDisbandGuildCallBack);
        Listen(GlobalEventType.OnExitGuild, Close);
        cancelSound = false;
        guildName.Value = guildInfo.name;
        form.Fill(guildInfo);
        // This is set before the toggle goes on, so that ChooseAutoApprove, if the switch calls
        // it, finds no difference and plays no sound.
        autoApprove = guildInfo.autoApprove;
        var chosen = autoApprove ? autoAcceptOn : autoAcceptOff;
        chosen.IsOn = true;

        // While the guild is being disbanded, the rule for accepting players is locked, but the
        // texts, emblem and style can still be saved.
        var isDisbanded = guildInfo.IsDisbanded;
        var whyNot = LanguageManager.Get("gonghuizhengzaijiesanzhong");
        disbandBtn.SetActive(!isDisbanded);
        autoAcceptOn.AllowIf(!isDisbanded, whyNot);
        autoAcceptOff.AllowIf(!isDisbanded, whyNot);
    }

    private void GuildIconBtnClick()
    {
        UiSound.Tap();
        form.ChooseIcon();
    }

    private void GuildSystemBtnClick()
    {
        form.ChooseNextStyle();
        UiSound.Select();
    }

    private void SaveBtnClick()
    {
        UiSound.Tap();
        // A banned word is reported before a wrong length, and any fault keeps the request from
        // being sent.
        var fault = form.WordFault ?? form.LengthFault;
        if (fault is not null)
        {
            MessageBoxManage.ShowOneBtnPopup(fault);
            return;
        }

        this.Ask<EditGuildInfoApi>(request => request.EditGuild(
            guildInfo.societyId, $"{form.guildIconType}", form.Introduction, autoApprove, form.Message, form.StyleNumber));
    }

    private void DisbandBtnClick() =>
        this.Confirm(LanguageManager.Get("shifouquerenjieshangonghui"), DisbandGuildConfirm, isDanger: true);

    private void DisbandGuildConfirm() => this.Ask<DisbandGuildApi>(request => request.DisbandGuild(guildInfo.societyId));

    private void EditOrDisbandGuildCallBack() => Close();

    private void AutoAcceptOnChange(bool isOn)
    {
        if (isOn) ChooseAutoApprove(true);
    }

    private void AutoAcceptOffChange(bool isOn)
    {
        if (isOn) ChooseAutoApprove(false);
    }

    private void ChooseAutoApprove(bool isChosen)
    {
        if (autoApprove != isChosen) UiSound.Select();
        autoApprove = isChosen;
    }
}
