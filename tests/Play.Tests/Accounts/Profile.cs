namespace Yorunami.Play.Tests;

/// <summary>A profile's folder, as the game's starts find and leave it.</summary>
public sealed class Profile(string name) : IDisposable
{
    private readonly HeadlessHost host = new();

    public string Name => name;

    /// <summary>What the next start is to find.</summary>
    public AccountKey? Expected { get; private set; }

    /// <summary>All that it has ever held: what is given up stays in a file.</summary>
    public List<AccountKey> Kept { get; } = [];

    public AccountKey? Held
    {
        get
        {
            using var turn = host.Enter();
            var cache = Cookies.GetInstance();
            return cache.IsNewUser() ? null : new AccountKey(
                cache.GetUserLocalCacheByName(Cookies.PlayerIdKey).ToInt(), cache.GetUserLocalCacheByName(PlayerID.VerificationCode));
        }
    }

    public void Store(AccountKey key)
    {
        using var turn = host.Enter();
        Cookies.GetInstance().CreateUserLocalCacheOfOldId(key.PlayerId, key.Code);
        Kept.Add(Expected = key);
    }

    public void BeginAnewWith(AccountKey key)
    {
        using (host.Enter()) Cookies.GetInstance().DeletePlayer();
        Store(key);
    }

    public void GiveUp()
    {
        using var turn = host.Enter();
        Cookies.GetInstance().DeletePlayer();
        Expected = null;
    }

    public void Dispose() => host.Dispose();
}
