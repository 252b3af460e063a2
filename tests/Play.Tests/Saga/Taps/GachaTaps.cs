/*
 * Taps through one draw: Draw looks the gacha up, PressDraw presses the button for its currency,
 * and Draw then confirms, skips the show and closes the results.
 */
namespace Yorunami.Play.Tests;

/// <summary>Draws units, by taps.</summary>
internal sealed class GachaTaps(Thumb thumb)
{
    private Journey Game => thumb.Game;

    /// <summary>Draws from a gacha. In a series, the player watches the first unit and then skips to the list of all.</summary>
    public void Draw(int gachaId)
    {
        var gacha = MasterDataManage.Require<MGacha>(gachaId);
        thumb.Go("GachaBtn");
        PressDraw(Game.WaitFor<GachaUI>(), gacha);
        thumb.Tap("MessageBox/enterBtn");

        // Waits until the effect is past its build-up and can be skipped, so that the tap in the
        // centre does not come too early.
        thumb.Spot<GachaEffect>(summon => summon is { CanSkip: true, IsBuildingUp: false });
        Game.TapAt(Screen.Rect.Centre);
        Game.WaitForControl("GachaResultsShowUI/CloseBtn");
        if (Game.CanTap("skipBtn")) thumb.Tap("skipBtn");
        thumb.Tap("GachaResultsShowUI/okBtn");
    }

    private void PressDraw(GachaUI screen, MGacha gacha)
    {
        var currency = (GachaCurrencyType)gacha.priceType;
        if (currency.IsPoints)
        {
            thumb.Tap("CommonBtn", "gachaBtn100");
        }
        else if (currency.IsTicket)
        {
            thumb.Tap("MemoryBtn");
            thumb.Pick<Postcard>(card => card.currency == currency);
            thumb.Tap("memoryCont/GachaBtn");
        }
        else
        {
            thumb.Tap("CrystalBtn");
            var banners = screen.crystalCont;
            // Banners are reached one tap at a time: from index 1 to index 3 the difference is 2,
            // so two taps on downBtn; back again it is -2, two taps on upBtn.
            var steps = banners.gachaDataList.IndexOf(gacha) - banners.curDataIndex;
            for (var step = 0; step < Math.Abs(steps); step++) thumb.Tap(steps > 0 ? "downBtn" : "upBtn");
            // Without this wait, the draw could go to a banner passed on the way.
            Game.WaitUntil(() => banners.gachaData == gacha);
            thumb.Tap(GachaStops.DrawBtn);
        }
    }
}
