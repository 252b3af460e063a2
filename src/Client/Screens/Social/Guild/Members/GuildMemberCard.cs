namespace Yorunami.Client;

/// <summary>The card of one member, on which a master can send the member away or hand the guild over.</summary>
public abstract class GuildMemberCard : GuildPanel
{
    private const float TailInset = 44;

    [Wired] public PlayerPlate person = null!;
    [Wired] public SceneObject tail = null!;
    [Wired] public Button closeMemberDetailBtn = null!, removeBtn = null!, instateMasterBtn = null!;

    protected GuildMasterMemberListPanel? memberListPanel { get; set; }

    protected GuildMemberInfo member { get; set; } = new();

    /// <summary>As a question about the member shows them.</summary>
    protected virtual PlayerCard Shown => member.Card;

    public abstract void SetData(GuildMasterMemberListPanel panel, GuildMemberInfo shown);

    /// <summary>The card's tail stands beside the chosen member, and is hidden while the list has scrolled that one away.</summary>
    public void PointAt(SceneObject? chosen)
    {
        tail.SetActive(chosen is { IsActive: true } && IsBeside(chosen.Transform));
    }

    /// <summary>Does nothing: a guild has no deputies.</summary>
    public void InstateSubMasterClick() { }

    protected override void OnCreated()
    {
        closeMemberDetailBtn.Clicked.Add(CloseMemberDetailClick);
        removeBtn.Clicked.Add(RemoveBtnClick);
        instateMasterBtn.Clicked.Add(InstateMasterClick);
    }

    protected void ShowButtons(bool shown)
    {
        removeBtn.Owner.SetActive(shown);
        instateMasterBtn.Owner.SetActive(shown);
    }

    private bool IsBeside(Transform chosen)
    {
        var middle = Transform.ToLocal(chosen.ToWorld(chosen.Rect.Centre.AsVector3())).Y;
        var place = Math.Clamp(middle, Transform.Rect.Min.Y + TailInset, Transform.Rect.Max.Y - TailInset);
        tail.Transform.LocalPosition = tail.Transform.LocalPosition with { Y = place };
        return Math.Abs(middle - place) < chosen.Height / 2;
    }

    private void CloseMemberDetailClick()
    {
        UiSound.Cancel();
        Owner.SetActive(false);
        memberListPanel?.Unselect();
    }

    private void RemoveBtnClick() =>
        this.Confirm(LanguageManager.Get("shifouyaoshanchugonghuichengyuan"), Remove, isDanger: true, about: Shown);

    private void InstateMasterClick() => this.Confirm(
        LanguageManager.Get("shifoujianggonghuiweituogeigaichengyuan"), InstateMaster, isDanger: true, about: Shown);

    // The list follows the guild, and closes the card of one who has gone.
    private void Remove() =>
        this.Ask<MasterExcludeMemberApi>(request => request.ExcludeMember(player.societyId, member.playerId));

    private void InstateMaster() =>
        this.Ask<MasterAppointOtherMasterApi>(request => request.AppointOtherMaster(player.societyId, member.playerId))
            .Then(() => EngineEventManager.Post(EngineEventType.GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK));
}
