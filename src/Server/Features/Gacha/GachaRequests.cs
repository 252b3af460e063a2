/*
 * Every route looks up the gacha, checks that it is open and ends in Draw, which picks the units,
 * takes the price, hands the units over and puts them into the answer. GachaRecord keeps the
 * beginner draws made, the treat and the last units between requests. While the greeting for the
 * last draw is due, a login sends those units again.
 */
namespace Yorunami.Server;

/// <summary>
/// Serves three requests: for a single draw, for a series of draws, and for the tutorial's draw. The tutorial's draw may be a
/// single one or a series. Each player has one free draw, the treat, which only the tutorial's request can use.
/// </summary>
internal sealed class GachaRequests(GachaTables tables, Lottery lottery, Economy economy, Merits merits, Greetings greetings)
    : Feature
{
    private const int BeginnerDraws = 3;

    public static bool IsOpen(Gacha gacha, Player player, long now) =>
        gacha.IsRunning(now) && (!gacha.IsForBeginners || HasBeginnerDraws(player, now));

    /// <summary>
    /// Both limits must hold: a player with 2 draws made has one left, but loses it once the
    /// account's age reaches the limit in hours.
    /// </summary>
    public static bool HasBeginnerDraws(Player player, long now)
    {
        var age = TimeSpan.FromMilliseconds(now - player.Created);
        return BeginnerDrawsLeft(player) > 0 && age.TotalHours < SystemParameters.BeginnerGachaHours;
    }

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.GACHA_REQUEST, call => Draw(call, GachaNamedBy(call, isSeries: false), isTreat: false));
        routes.Add(ApiPaths.GACHA_REQUEST_Multiple, call => Draw(call, GachaNamedBy(call, isSeries: true), isTreat: false));
        routes.Add(ApiPaths.GACHA_REQUEST_FOR_TUTORIAL, DrawGuided);
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        // A resumed client repeats the request for the draw. The reply brings the units.
        if (call.ResumesGame || Greetings.DueSince(call.Player, Greeting.LastDraw) is null) return;

        var unitIds = call.Player.State<GachaRecord>().LastDrawn;
        call.Answer["lastDraw"] = unitIds.ToJsonArray(id => id);
    }

    public override void Describe(Player player, JsonObject playerMsg)
    {
        playerMsg["beginnerGachaCount"] = BeginnerDrawsLeft(player);
        // A player without a record has not used the treat yet, so this gives 1.
        playerMsg["hasTreat"] = player.Find<GachaRecord>()?.HadTreat == true ? 0 : 1;
    }

    private static int BeginnerDrawsLeft(Player player) => BeginnerDraws - (player.Find<GachaRecord>()?.StartDrawsMade ?? 0);

    /// <summary>
    /// Only a single draw for crystals can be the treat. For any other gacha this returns false, so
    /// the draw is paid for and the treat stays available.
    /// </summary>
    private static bool TakeTreat(Player player, Gacha gacha)
    {
        var record = player.State<GachaRecord>();
        if (record.HadTreat || !gacha.IsSingleForCrystals) return false;

        record.HadTreat = true;
        return true;
    }

    /// <summary>
    /// Finds the gacha that the call names, and refuses unknown or closed ones. If isSeries is
    /// null, single draws and series are both accepted.
    /// </summary>
    private Gacha GachaNamedBy(Call call, bool? isSeries)
    {
        var gacha = tables.Gachas.GetValueOrDefault(call.Int("gachaId")) ?? throw new Refusal(ApiInfoCode.BadRequest);
        Refusal.Unless(isSeries is null || gacha.IsSeries == isSeries, ApiInfoCode.BadRequest);
        Refusal.Unless(IsOpen(gacha, call.Player, call.Now), ApiInfoCode.NotNow);
        return gacha;
    }

    private void DrawGuided(Call call)
    {
        var gacha = GachaNamedBy(call, isSeries: null);
        // This comes after the checks on the gacha, so a closed one doesn't use up the treat.
        var isTreat = TakeTreat(call.Player, gacha);
        Draw(call, gacha, isTreat);
    }

    private void Draw(Call call, Gacha gacha, bool isTreat)
    {
        var player = call.Player;
        var prizes = lottery.Draw(gacha).ConvertAll(Gift.Unit);
        // Room is checked before anything is paid or given.
        UnitBox.RequireRoom(player, prizes);

        if (!isTreat)
        {
            economy.Pay(player, gacha.Price);
            // A series counts as one beginner draw, however many units it brings.
            if (gacha.IsForBeginners) player.State<GachaRecord>().StartDrawsMade++;
        }

        // Give returns the id of the player's own copy, which is needed to read the unit back for
        // the answer.
        var ownedIds = prizes.ConvertAll(prize => economy.Give(player, prize));
        var units = ownedIds.ConvertAll(player.Unit);
        call.Answer["gachaUnit"] = gacha.IsSeries ? units.ToJsonArray(unit => unit.ToJson()) : units[0].ToJson();
        player.State<GachaRecord>().LastDrawn = units.ConvertAll(unit => unit.MasterId);
        greetings.Announce(player, Greeting.LastDraw);
        // This merit counts units, while the one for points below counts draws.
        merits.Record(player, Merit.UnitDrawn, units.Count);
        if (gacha.Price.Kind == GiftKind.GachaPoints) merits.Record(player, Merit.PointGachaDrawn);
    }
}
