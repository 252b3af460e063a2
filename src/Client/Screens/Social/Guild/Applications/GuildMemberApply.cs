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
    private Vector2? pinned;
    private bool isAnswered, isOver;

    /// <param name="place">Among all that have been pinned up.</param>
    /// <param name="waits">Only its empty place is left otherwise.</param>
    public void SetData(GuildApplyingInfo applicant, int place, bool waits)
    {
        // It may just be falling, or its answer be on the way.
        if (applicant.playerId == applyMember.playerId && isOver != waits) return;
        (applyMember, isOver, isAnswered) = (applicant, !waits, false);
        person.ShowPerson(applicant.Card);
        addressee.Value = LanguageManager.Get("guildAddressee", Guilds.mineGuildInfo?.name);
        Tween.KillAllOf(this);
        pinned ??= sheet.Transform.AnchoredPosition;
        (sheet.Alpha, sheet.Transform.AnchoredPosition) = (1, pinned.Value);
        sheet.Owner.SetActive(waits);
        pin.SetActive(waits);
        sheet.Owner.Tilt(place);

        // The photograph stays upright: its frame ends with the picture, where a tilt would show steps.
        person.face!.Transform.Parent!.LocalAngles = -sheet.Transform.LocalAngles;
    }

    /// <summary>The application waits no more.</summary>
    public void TakeDown(Action whenAnswered)
    {
        if (isOver) return;
        isOver = true;
        Tween.Number(this, 0, 1, FallSeconds, share =>
            (sheet.Alpha, sheet.Transform.AnchoredPosition) = (1 - share, pinned!.Value - new Vector2(0, Fall * share * share)))
            .Unscaled().OnComplete(isAnswered ? whenAnswered : LeaveGap);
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
