namespace Yorunami.Client;

/// <summary>Shows the player's penlights, the energy for raid fights, and lets them buy a refill.</summary>
public sealed class RaidEnPanel : EnPanel
{
    /// <summary>
    /// Returns whether the player can still use penlights, and so may buy some here. Unless a screen sets another condition,
    /// every member of a guild can.
    /// </summary>
    public Func<bool> isFightOn = RaidEventManager.GetInstance().CheckMembership;

    public override void ClickAddBtn()
    {
        var penlights = (RaidEnData)data!.Update();
        if (penlights.curValue < penlights.maxValue) Purpose.Pursue(isFightOn, penlights.OfferRefill);
        else Offers.Notice(LanguageManager.Get("raidBoss11")).Show();
        UiSound.Tap();
    }

    protected override void OnEnabled() => SetData(EnManager.EnType.raidEn);
}
