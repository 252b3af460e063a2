namespace Yorunami.Client;

/// <summary>The penlights.</summary>
public sealed class RaidEnPanel : EnPanel
{
    public override void ClickAddBtn()
    {
        var penlights = (RaidEnData)data!.Update();
        if (penlights.curValue < penlights.maxValue) penlights.OfferRefill();
        else Offers.Notice(LanguageManager.Get("raidBoss11")).Show();
        RaidEventManager.TapBtn();
    }

    protected override void OnEnabled() => SetData(EnManager.EnType.raidEn);
}
