using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// A simulated player's place at a server of their own. They may look at their state and at the tables, as the screens would
/// show them, but change things by requests alone.
/// </summary>
internal sealed class Seat(TestServer server, Habits habits, Diary diary)
{
    private BareClient client = new(server);

    public Habits Habits => habits;

    public Diary Diary => diary;

    /// <summary>As of the last request.</summary>
    public Player Me { get; private set; } = null!;

    public DateTimeOffset Time => server.Now;

    public long Now => Time.ToUnixTimeMilliseconds();

    public T Get<T>() => server.Get<T>();

    /// <summary>Asks one of the server's rules, for what the client works out by itself.</summary>
    public T Consult<TRule, T>(Func<TRule, T> question) => server.Do(() => question(Get<TRule>()));

    public UnitForm FormOf(OwnedUnit unit) => Get<CoreTables>().Forms[unit.MasterId];

    public int Owned(Gift what) => what.Kind switch
    {
        GiftKind.Gold => Me.Gold,
        GiftKind.FreeCrystals => Me.Crystals,
        GiftKind.GachaPoints => Me.GachaPoints,
        GiftKind.FestivalCoins => Me.FestivalCoins,
        GiftKind.Item => Me.Items.GetValueOrDefault(what.MasterId),
        GiftKind.Stamina => Consult((Energies energies) => energies.PointsOf(Me, EnergyKind.Stamina)),
        _ => throw new ArgumentException($"The simulated player doesn't count {what.Kind}."),
    };

    public bool CanPay(Gift price) => Owned(price) >= price.Amount;

    public void Register()
    {
        client.Join("ハルト", skipsTutorial: false);
        Me = server.Read(client.PlayerId, player => player);
    }

    public void ComeBack(DateTimeOffset time)
    {
        var before = client;
        before.Dispose();
        server.Now = time;
        client = new BareClient(server);
        Require(ApiPaths.PLAYER_LOGIN, Noted(client.LogIn(before.PlayerId, before.AccountCode)));
    }

    public void Spend(TimeSpan time)
    {
        server.Now += time;
        diary.Played += time;
    }

    /// <exception cref="InvalidOperationException">The server refuses.</exception>
    public Reply Do(string path, object? parameters = null, TimeSpan takes = default)
    {
        var reply = Noted(client.Ask(path, parameters));
        Require(path, reply);
        Spend(takes);
        return reply;
    }

    /// <summary>For what the screen would have shown as not to be had: a refusal takes no time.</summary>
    public bool Try(string path, object parameters)
    {
        var isDone = Noted(client.Ask(path, parameters)).Code == ApiInfoCode.SUCCESS;
        Spend(isDone ? habits.Errand : default);
        return isDone;
    }

    private static void Require(string path, Reply reply)
    {
        if (reply.Code != ApiInfoCode.SUCCESS) throw new InvalidOperationException($"{path} was refused with {reply.Code}.");
    }

    private Reply Noted(Reply reply)
    {
        var before = Me;
        Me = server.Read(client.PlayerId, player => player);
        diary.Crystals += Math.Max(0, Me.FreeCrystals - before.FreeCrystals);
        diary.Gold += Math.Max(0, Me.Gold - before.Gold);
        diary.Points += Math.Max(0, Me.GachaPoints - before.GachaPoints);
        return reply;
    }
}
