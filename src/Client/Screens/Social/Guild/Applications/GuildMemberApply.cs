namespace Yorunami.Client;

/// <summary>One application. Neither answer asks again.</summary>
public sealed class GuildMemberApply : GuildPanel
{
    private const float FallSeconds = 0.2f, Fall = 60;

    [Wired] public PlayerPlate person = null!;
    [Wired] public AlphaGroup sheet = null!;
    [Wired] public Text addressee = null!;
    [Wired] public SceneObject pin = null!;

    private GuildApplyingInfo applyMember = new();
    private bool isAnswered, isOver;

    public void SetData(GuildApplyingInfo applicant)
    {
        applyMember = applicant;
        person.ShowPerson(applicant.Card);
        addressee.Value = LanguageManager.Get("guildAddressee", Guilds.mineGuildInfo?.name);
    }

    /// <summary>
    /// The application waits no more. One that another has ended leaves its place empty: no other form may slip under the
    /// finger.
    /// </summary>
    public void TakeDown()
    {
        isOver = true;
        var pinned = sheet.Transform.AnchoredPosition;
        Tween.Number(this, 0, 1, FallSeconds, share =>
            (sheet.Alpha, sheet.Transform.AnchoredPosition) = (1 - share, pinned - new Vector2(0, Fall * share * share)))
            .Unscaled().OnComplete(isAnswered ? Owner.Destroy : LeaveGap);
    }

    private void LeaveGap()
    {
        sheet.Owner.SetActive(false);
        pin.SetActive(false);
    }

    private void ApplyBtnClick()
    {
        if (isOver) return;
        UiSound.Tap();
        if (Guilds.mineGuildInfo is not { HasRoom: true })
        {
            MessageBoxManage.Tell("guildCountMax");
            return;
        }

        isAnswered = true;
        this.Ask<MasterAgreeApi>(request => request.AgreeApply(player.societyId, applyMember.playerId));
    }

    private void RefuseBtnClick()
    {
        if (isOver) return;
        UiSound.Cancel();
        isAnswered = true;
        this.Ask<MasterRefuseApi>(request => request.RefuseApply(player.societyId, applyMember.playerId));
    }
}
