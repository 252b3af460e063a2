namespace Yorunami.Client;

/// <summary>One application. Neither answer asks again.</summary>
public sealed class GuildMemberApply : GuildPanel
{
    private const float FallSeconds = 0.2f, Fall = 60;

    [Wired] public GuildPersonPlate person = null!;
    [Wired] public AlphaGroup sheet = null!;
    [Wired] public Text addressee = null!;

    private GuildApplyingInfo applyMember = new();
    private bool isAnswered;

    public void SetData(GuildApplyingInfo applicant)
    {
        applyMember = applicant;
        person.Show(applicant);
        addressee.Value = LanguageManager.Get("guildAddressee", Guilds.mineGuildInfo?.name);
    }

    /// <summary>The application waits no more, whoever has ended it.</summary>
    public void TakeDown()
    {
        isAnswered = true;
        var pinned = sheet.Transform.AnchoredPosition;
        Tween.Number(this, 0, 1, FallSeconds, share =>
            (sheet.Alpha, sheet.Transform.AnchoredPosition) = (1 - share, pinned - new Vector2(0, Fall * share * share)))
            .Unscaled().OnComplete(Owner.Destroy);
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

        Owner.RequestOf<MasterAgreeApi>().AgreeApply(player.societyId, applyMember.playerId);
    }

    private void RefuseBtnClick()
    {
        if (isAnswered) return;
        UiSound.Cancel();
        Owner.RequestOf<MasterRefuseApi>().RefuseApply(player.societyId, applyMember.playerId);
    }
}
