namespace Yorunami.Client;

/// <summary>Shows the player's penlights, the energy for raid fights, and lets them buy a refill.</summary>
public sealed class RaidEnPanel : EnPanel
{
    /// <summary>
    /// Whether the penlights that can be bought here are still of use. Unless a screen sets another condition, they are for every
    /// member of a guild.
    /// </summary>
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
