using Yorunami.Server;

namespace Yorunami.Tour;

public sealed class GachaStops : IStops
{
    public const string DrawBtn = "CrystalCont/Button", Yes = "MessageBox/EnterBtn";

    private const int WaterPostcard = 30002;

    public IEnumerable<Stop> Stops =>
    [
        Stop.At<GachaUI>("gacha").Tap("GachaBtn").Moves("page", "rightBtn").Moves("banner", "downBtn").Moves("tab", "CommonBtn"),
        Stop.At<GachaUI>("gacha-start").From("gacha").As(Prepared.PastTutorial).Drawn("gacha"),
        Stop.At<GachaUI>("gacha-series").From("gacha").Tap("downBtn").Drawn("gacha"),
        Stop.At<GachaUI>("gacha-full").From("gacha").As(Prepared.Full).Drawn("gacha"),
        Stop.At<GachaUI>("gacha-closed").Do(_ => CloseAll(GachaCurrencyType.coin)).Tap("GachaBtn").Drawn("gacha"),
        Stop.At<GachaUI>("gacha-point").From("gacha").Tap("CommonBtn"),
        Stop.At<GachaUI>("gacha-ticket").From("gacha").Tap("MemoryBtn", "shuiBtn"),
        Stop.At<GachaProbabilityPanel>("gacha-rates").From("gacha-series").Tap("ratesBtn"),
        Stop.At<GachaProbabilityPanel>("gacha-rates-point").From("gacha-point").Tap("ratesBtn").Drawn("gacha-rates"),
        Stop.At<CommonWebView>("gacha-details").From("gacha").Tap("tipBtn"),
        Stop.At<MessageBox>("gacha-question").From("gacha").Tap(DrawBtn).Sends("draw", Yes).Moves("summon", game =>
        {
            Draw(game, 6);
            SitThrough(game);
        }),
        Stop.At<MessageBox>("gacha-question-series").From("gacha-series").Tap(DrawBtn).Sends("series", Yes),
        Stop.At<MessageBox>("gacha-poor").From("gacha-question").Arranged(draft => draft.Player.FreeCrystals = 0),
        Stop.At<MessageBox>("gacha-no-room").From("gacha-full").Tap(DrawBtn),
        Stop.At<MessageBox>("gacha-no-room-series").From("gacha-series").Tap(DrawBtn)
            .Arranged(draft => draft.Player.UnitBoxSize = draft.Player.Units.Count + 9),
        Stop.At<MessageBox>("gacha-no-postcard").From("gacha-ticket")
            .Arranged(draft => draft.Player.Items.Remove(WaterPostcard)).Tap("memoryCont/GachaBtn"),

        Summon("gacha-draw-blue", stars: 3, seconds: 4.3),
        Summon("gacha-draw-gold", stars: 4, seconds: 6.2),
        Summon("gacha-draw", stars: 5, seconds: 7.1),
        Summon("gacha-draw-rainbow", stars: 6, seconds: 8.6),
        Stop.At<GachaResultsShowUI>("gacha-unit").From("gacha-question-series").Do(game => Draw(game, 5)).ByHand(SitThrough)
            .Moves("next", game => Watch(game, "coinButtonNext")),
        Stop.At<GachaResultsShowUI>("gacha-unit-single").From("gacha-question").Do(game => Draw(game, 4)).ByHand(SitThrough)
            .Drawn("gacha-unit").Sends("again", "coinButton", Yes),
        Stop.At<GachaResultsShowUI>("gacha-unit-helper").From("gacha-point").Tap("gachaBtn100").Do(game => Draw(game, 1))
            .ByHand(SitThrough).Drawn("gacha-unit"),
        Stop.At<GachaResultsShowUI>("gacha-unit-ticket").From("gacha-ticket").Tap("memoryCont/GachaBtn")
            .Do(game => Draw(game, 3)).ByHand(SitThrough).Drawn("gacha-unit").Once(),
        Stop.At<GachaResultsShowUI>("gacha-unit-last").From("gacha-start").Tap(DrawBtn).Do(game => Draw(game, 4))
            .Arranged(draft => draft.Player.State<GachaRecord>().StartDrawsMade = 2).ByHand(SitThrough)
            .Drawn("gacha-unit").Once(),
        Stop.At<GachaResultsShowUI>("gacha-result").From("gacha-unit").Tap("skipBtn").After(2).Once(),
    ];

    /// <summary>Says yes to the question whether to draw, and sees to it that the first unit has so many stars.</summary>
    /// <param name="stars">
    /// From 1 to 6. There are two films for a unit of five stars, and 6 stands for the second one.
    /// </param>
    public static void Draw(Journey game, int stars)
    {
        game.Server.Get<Dice>().Random = new FirstThrow(Math.Min(stars, 5), GachaManager.GetInstance().gachaData!);
        game.Tap(Yes);
        var effect = game.WaitFor<GachaEffect>();
        game.WaitUntil(() => effect.playName != "special");
        var unit = GachaManager.GetInstance().userUnitDataList[0];
        if (stars < 5 || unit.starLevel != 5) return;

        // Chance decides between the two films for five stars, until it is the one that was asked for.
        while (effect.playName != $"special{stars}") effect.SetGachaResult(unit, 5);
    }

    /// <summary>Waits until the unit has entered and a tap counts, and taps.</summary>
    public static void SitThrough(Journey game)
    {
        game.WaitUntil(() => game.Find<GachaEffect>() is { CanSkip: true, IsBuildingUp: false }, 30);
        game.TapAt(Screen.Size / 2);
        game.WaitForControl("GachaResultsShowUI/CloseBtn");
    }

    public static void CloseAll(GachaCurrencyType currency)
    {
        foreach (var gacha in GachaManager.GetInstance().OpenGachas(currency)) gacha.finalEndTime = new DateTime(2026, 1, 2);
    }

    // A stop within the film that shows a unit of so many stars.
    private static Stop Summon(string name, int stars, double seconds) =>
        Stop.At<GachaEffect>(name).From("gacha-question").Do(game => Draw(game, stars)).After(seconds).Drawn("gacha-draw")
            .Restless().LeftBy(game =>
            {
                SitThrough(game);
                game.PressBack();
            });

    private static void Watch(Journey game, string button)
    {
        game.Tap(button);
        SitThrough(game);
    }

    // Dice whose first throw gives a unit of so many stars. All others are left to chance.
    private sealed class FirstThrow(int stars, MGacha gacha) : Random(7)
    {
        private bool isThrown;

        public override int Next(int maxValue)
        {
            if (isThrown) return base.Next(maxValue);
            isThrown = true;

            // The rates are percentages, and the units with the fewest stars have the lowest numbers.
            var ratesBelow = Enumerable.Range(1, stars - 1).Sum(lower => decimal.Parse(gacha.RateOf(lower)));
            return (int)(maxValue / 100m * ratesBelow);
        }
    }
}
