using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// A simulated player's access to a server of their own. They may look at their state and at the tables, which the screens would
/// show them, but they change things only through their hands.
/// </summary>
internal sealed class Seat(TestServer server, IHands hands, Habits habits, Diary diary)
{
    // When the player would have begun if all their sittings had followed one another without a break.
    private DateTimeOffset origin = server.Now;

    public Habits Habits => habits;

    public Diary Diary => diary;

    /// <summary>The player as the server has stored them after their last action.</summary>
    public Player Me { get; private set; } = null!;

    public DateTimeOffset Time => server.Now;

    public long Now => Time.ToUnixTimeMilliseconds();

    public T Get<T>() => server.Get<T>();

    /// <summary>Asks one of the server's rules for something that a client would work out by itself.</summary>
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
        hands.Register("ハルト");
        Me = server.Read(hands.PlayerId, player => player);
        TakeStock();
    }

    public void ComeBack(DateTimeOffset time)
    {
        origin = time - diary.Played;
        Use(hands => hands.ComeBack(time));
    }

    /// <summary>Lets the hands do something, and notes in the diary what has come of it.</summary>
    /// <param name="takes">The shortest time that it takes. Hands that are faster wait for the rest.</param>
    public void Use(Action<IHands> deed, TimeSpan takes = default)
    {
        var end = Time + takes;
        deed(hands);
        if (end > Time) hands.Wait(end - Time);
        TakeStock();
    }

    /// <summary>Lets the hands carry out a wish.</summary>
    /// <param name="takes">The time that it takes, or null for that of an errand.</param>
    public void Do(Wish wish, TimeSpan? takes = null) => Use(hands => hands.Do(wish), takes ?? habits.Errand);

    public void Spend(TimeSpan time) => Use(_ => { }, time);

    private void TakeStock()
    {
        var before = Me;
        Me = server.Read(hands.PlayerId, player => player);
        diary.Played = Time - origin;
        diary.Crystals += Math.Max(0, Me.FreeCrystals - before.FreeCrystals);
        diary.Gold += Math.Max(0, Me.Gold - before.Gold);
        diary.Points += Math.Max(0, Me.GachaPoints - before.GachaPoints);
    }
}
