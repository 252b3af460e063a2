namespace Yorunami.Play.Tests;

/// <summary>A profile's folder: the account that is stored there, and the one that should be.</summary>
public sealed class Profile(string name) : IDisposable
{
    private readonly HeadlessHost host = new();

    public string Name => name;

    /// <summary>The account that the next start must find in the folder, or null if it must find none.</summary>
    public AccountKey? Expected { get; private set; }

    /// <summary>Every account that the folder has ever held. An account that is given up stays there in a file.</summary>
    public List<AccountKey> Kept { get; } = [];

    /// <summary>The account that the folder holds, or null.</summary>
    public AccountKey? Held
    {
        get
        {
            using var turn = host.Enter();
            var cache = Cookies.GetInstance();
            if (cache.IsNewUser()) return null;
            var playerId = cache.GetUserLocalCacheByName(Cookies.PlayerIdKey).ToInt();
            return new AccountKey(playerId, cache.GetUserLocalCacheByName(PlayerID.VerificationCode));
        }
    }

    public void Store(AccountKey key)
    {
        using var turn = host.Enter();
        Cookies.GetInstance().CreateUserLocalCacheOfOldId(key.PlayerId, key.Code);
        Kept.Add(key);
        Expected = key;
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
