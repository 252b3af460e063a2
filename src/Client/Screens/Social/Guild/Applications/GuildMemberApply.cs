namespace Yorunami.Client;

/// <summary>One application. Neither answer asks again.</summary>
public sealed class GuildMemberApply : GuildPanel
{
    private const float FallSeconds = 0.2f, Fall = 60;

    [Wired] public GuildPersonPlate person = null!;
    [Wired] public AlphaGroup sheet = null!;
    [Wired] public Text addressee = null!;

    private GuildMasterApplicationPanel applicationPanel = null!;
    private GuildApplyingInfo applyMember = new();
    private bool isAnswered;

    public void SetData(GuildMasterApplicationPanel panel, GuildApplyingInfo applicant)
    {
        (applicationPanel, applyMember) = (panel, applicant);
        person.Show(applicant);
        addressee.Value = LanguageManager.Get("guildAddressee", Guilds.mineGuildInfo?.name);
    }

    private void ApplyBtnClick()
    {
        if (isAnswered) return;
        UiSound.Tap();
        if (Guilds.mineGuildInfo is not { HasRoom: true })
        {
            MessageBoxManage.Tell("guildCountMax");
            return;
        }

        var request = Owner.RequestOf<MasterAgreeApi>();
        request.callback = SendCallBack;
        request.AgreeApply(player.societyId, applyMember.playerId);
    }

    private void RefuseBtnClick()
    {
        if (isAnswered) return;
        UiSound.Cancel();
        var request = Owner.RequestOf<MasterRefuseApi>();
        request.callback = SendCallBack;
        request.RefuseApply(player.societyId, applyMember.playerId);
    }

    private void SendCallBack()
    {
        Guilds.applyingGuildMemberList.Remove(applyMember);
        if (IsGone) return;
        isAnswered = true;
        applicationPanel.SetTabBtnMsgCount();
        var pinned = sheet.Transform.AnchoredPosition;
        Tween.Number(this, 0, 1, FallSeconds, share =>
            (sheet.Alpha, sheet.Transform.AnchoredPosition) = (1 - share, pinned - new Vector2(0, Fall * share * share)))
            .Unscaled().OnComplete(Owner.Destroy);
    }
}
