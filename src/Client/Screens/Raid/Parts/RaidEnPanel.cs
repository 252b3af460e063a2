namespace Yorunami.Client;

/// <summary>The penlights.</summary>
public sealed class RaidEnPanel : EnPanel
{
    /// <summary>Whether the fight is still on for which they are bought here: any of the guild's, unless it is for a certain one.</summary>
    public Func<bool> isFightOn = RaidEventManager.GetInstance().CheckMembership;

    public override void ClickAddBtn()
    {
        var penlights = (RaidEnData)data!.Update();
        if (penlights.curValue < penlights.maxValue) Purpose.Pursue(isFightOn, penlights.OfferRefill);
        else Offers.Notice(LanguageManager.Get("raidBoss11")).Show();
        RaidEventManager.TapBtn();
    }

    protected override void OnEnabled() => SetData(EnManager.EnType.raidEn);
}
