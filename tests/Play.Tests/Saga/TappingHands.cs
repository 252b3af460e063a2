/*
 * Turns each wish of a simulated player into taps on the client that is running at the moment.
 * Register starts the first run, and ComeBack ends the run, moves the server's clock and starts
 * the next on the same installation. Do finds the taps through StepsOf and takes a wish as
 * fulfilled when its request has been sent and the log is clean. End compares client and server
 * before it quits, so a disagreement comes to light in the sitting that caused it.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>
/// Carries out a simulated player's wishes by taps, in one run of the real client after another. It looks at client and server,
/// but changes neither.
/// </summary>
internal sealed class TappingHands(TestServer server, Habits habits) : IHands, IDisposable
{
    // In seconds. With frames as long as on a slow machine, the hours of a life take fewer of them. The first download has
    // ordinary frames, because each of its files takes one.
    private const double LongFrame = 1.0 / 15;

    private readonly Installation installation = new(server);
    /// <summary>
    /// Filled by the wiretap that Start attaches, and emptied at the start of each wish, so it
    /// tells what was sent for the present one.
    /// </summary>
    private readonly List<string> pathsSent = [];
    private Thumb? running;

    public int PlayerId { get; private set; }

    public Chronicle Chronicle { get; } = new(server);

    public bool IsRunning => running is not null;

    /// <summary>
    /// Belongs to one run of the program. The classes that tap are therefore made anew for each
    /// use; one kept from an earlier run would hold a closed game.
    /// </summary>
    public Thumb Thumb => running ?? throw new InvalidOperationException("The program is not running.");

    private Journey Game => Thumb.Game;

    public void Register(string name)
    {
        Start();
        Game.SkipLogo();
        Game.AcceptTerms();
        Game.Register(name);
        Game.WaitUntil(() => NoReturnSendServiceAPI.isLoginSuccess);
        // Set only now, after the login has succeeded and the first download is over.
        Game.Host.OrdinaryFrame = LongFrame;
        PlayerId = DataManage.Player.playerId;
        Thumb.FollowTheTutorial();
    }

    public void ComeBack(DateTimeOffset time)
    {
        // Has to come before the clock moves, so that client and server are compared at the time
        // they were played.
        End();
        server.Now = time;
        Start();
        Game.Host.OrdinaryFrame = LongFrame;
        Game.LogIn();
    }

    public void StampTheCards()
    {
        Thumb.GoHome();
        if (!DataManage.GetInstance().isReceivekLoginBonus) throw Game.Failure("No bonus card has come");
    }

    public void Wait(TimeSpan time) => Game.Wait(time.TotalSeconds);

    public void Do(Wish wish)
    {
        Chronicle.Note($"{wish.GetType().Name} {wish.Parameters}");
        // Cleared once, outside Insist. If the steps are tried again, a request that has already
        // gone out is still known, and the wish is not carried out twice.
        pathsSent.Clear();
        Thumb.Insist(() =>
        {
            // A guide may have led the player through the same steps already.
            if (!pathsSent.Contains(wish.Path)) StepsOf(wish)();
            Game.WaitUntil(() => pathsSent.Contains(wish.Path), what: $"the request {wish.Path}");
        });
        // Lets the client go on for a moment after the request, so that errors logged then are
        // caught by the next line.
        Game.Wait(0.3);
        Game.DemandCleanLog();
        // Reached only by a wish that went well, while the note above is written first and so
        // names the wish that failed.
        Chronicle.Fulfilled.Add(wish);
    }

    public bool Fight(Quest quest)
    {
        Chronicle.Note($"quest {quest.Id}");
        return new QuestTaps(Thumb, habits).Fight(quest);
    }

    public void Fight(Boss boss)
    {
        Chronicle.Note($"raid boss {boss.Kind}");
        new RaidTaps(Thumb, habits).Fight(boss);
    }

    public void FightInTheArena()
    {
        Chronicle.Note("arena");
        new ContestTaps(Thumb, habits).FightInTheArena();
    }

    /// <summary>Ends the program at home, where the client must know all that the server has stored.</summary>
    public void End()
    {
        Thumb.GoHome();
        Game.DemandCleanLog();
        // TryPeek leaves the error in the log and reports the one that came first.
        if (server.Log.Errors.TryPeek(out var error)) throw Game.Failure($"The server logged: {error}");
        var differences = Agreement.Differences(Game);
        if (differences.Count > 0) throw Game.Failure(string.Join('\n', differences));
        // Saved before Quit, because the scenes seen are lost with the game.
        Chronicle.ScenesRead.UnionWith(Game.ScenesSeen);
        Quit();
    }

    public void Dispose()
    {
        // Checks nothing, unlike End, and also works when no program is running. The game goes
        // first, as it uses the installation's folder.
        Quit();
        installation.Dispose();
    }

    private void Start()
    {
        running = new Thumb(new Journey(server, installation.ProfileFolder), Chronicle);
        // Each run has a new Journey, so the wiretap must be attached again; without it, Do would
        // wait in vain for its request.
        Game.Line.Wiretap += (request, _) => pathsSent.Add(request.Path);
    }

    private void Quit()
    {
        running?.Game.Dispose();
        running = null;
    }

    /// <summary>
    /// Hands back the taps without doing them, so that Do can skip them. A new kind of wish needs
    /// an arm here, or it throws.
    /// </summary>
    private Action StepsOf(Wish wish) => wish switch
    {
        Wish.LineUp it => () => new BandTaps(Thumb).LineUp(it.Members),
        Wish.Wear it => () => new BandTaps(Thumb).Wear(it.UnitId, it.DiscId, it.Slot),
        Wish.Sell it => () => new BandTaps(Thumb).Sell(it.UnitId),
        Wish.Feed it => () => new GrowthTaps(Thumb).Feed(it.UnitId, it.Meal),
        Wish.Evolve it => () => new GrowthTaps(Thumb).Evolve(it.UnitId),
        Wish.Awaken it => () => new GrowthTaps(Thumb).Awaken(it.UnitId, it.MaterialId),
        Wish.Draw it => () => new GachaTaps(Thumb).Draw(it.GachaId),
        Wish.Buy it => () => new ShopTaps(Thumb).Buy(it.RowId),
        Wish.BuyOnSale it => () => new ShopTaps(Thumb).BuyOnSale(it.OfferId),
        Wish.VisitTheStall => new RewardTaps(Thumb).VisitTheStall,
        Wish.TakeMail => new RewardTaps(Thumb).TakeMail,
        Wish.UseBoost it => () => new RewardTaps(Thumb).UseBoost(it.Mail),
        Wish.TakePresents => new RewardTaps(Thumb).TakePresents,
        Wish.ClaimStep it => () => new RewardTaps(Thumb).ClaimStep(it.MissionId),
        Wish.ClaimDaily it => () => new RewardTaps(Thumb).ClaimDaily(it.MissionId),
        Wish.Say it => () => new SocialTaps(Thumb).Say(it.Line),
        Wish.AskForFriendship it => () => new SocialTaps(Thumb).AskForFriendship(it.Other.Id),
        Wish.AcceptFriend it => () => new SocialTaps(Thumb).AcceptFriend(it.PlayerId),
        Wish.LikeAllFriends => new SocialTaps(Thumb).LikeAllFriends,
        Wish.Join it => () => new SocialTaps(Thumb).Join(it.Guild),
        Wish.CallForHelp it => () => new RaidTaps(Thumb, habits).CallForHelp(it.BossId),
        Wish.CollectForBosses => new RaidTaps(Thumb, habits).CollectForBosses,
        Wish.ClaimRaidPoints it => () => new RaidTaps(Thumb, habits).ClaimPoints(it.RewardId),
        _ => throw new NotSupportedException($"No taps are known for {wish}."),
    };
}
