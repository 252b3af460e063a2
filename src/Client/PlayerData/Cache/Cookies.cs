using System.Xml.Linq;

namespace Yorunami.Client;

/// <summary>
/// What the device keeps for its player: the account, and choices that the server doesn't store. One file an environment.
/// </summary>
public sealed partial class Cookies : AbsSingleBase<Cookies>
{
    public const string PlayerIdKey = "playerId";

    /// <summary>Holds the main tutorial's step, from which the next start tells what to download.</summary>
    public const string TutorialKey = "isTutorial";

    private const string CodeKey = "verificationCode";
    private const string FileMissing = "读取本地用户账号缓存异常！请检查确认。。。";
    private const int NewAccountStep = 126;

    private readonly CacheFile file = new(FileManage.PathFormat($"userInfo_{ServiceConfigUtil.env}.xml"));

    public string userInfoPath => file.Path;

    /// <summary>Either is enough for the account to be known.</summary>
    internal string[] Files => file.Both;

    public void CreateUserLocalCache(int userId, string userCode) => StoreAccount(userId, userCode, NewAccountStep);

    /// <summary>For an account that comes from another device, and so has the tutorial behind it.</summary>
    public void CreateUserLocalCacheOfOldId(int userId, string userCode) =>
        StoreAccount(userId, userCode, TutorialSteps.Finished);

    /// <summary>The empty text when the file or the entry is missing.</summary>
    public string GetUserLocalCacheByName(string code)
    {
        if (Load() is not { } root)
        {
            Log.Warning(FileMissing + userInfoPath);
            return "";
        }

        string stored = Require(root, code)?.Value ?? "";
        if (code != CodeKey) return stored;
        if (AccountCode.IsPlain(stored)) WriteInData(CodeKey, stored);
        return AccountCode.Reveal(stored);
    }

    /// <summary>Does nothing on a device without an account.</summary>
    public void WriteInData(string codeName, string value)
    {
        if (Load() is not { } root)
        {
            Log.Warning($"读取本地用户数据缓存异常！请检查确认。。。{userInfoPath}");
            return;
        }

        Set(root, codeName, value);
        file.Save(root);
    }

    public XElement? GetUserElementsByTagName(string code) => LoadOrComplain() is { } root ? Require(root, code) : null;

    public bool IsNewUser() => GetUserLocalCacheByName(CodeKey).Length == 0;

    /// <summary>Whether anybody has played on this device.</summary>
    public bool HasAccount => file.Load() is { } root && Find(root, CodeKey) is { Value.Length: > 0 };

    /// <summary>There is an account, but nothing is left of the key that opens it.</summary>
    public bool IsLocked => IsNewUser() && HasAccount;

    /// <summary>Whether the tutorial stands at its first battle.</summary>
    public bool IsFirstBattleBegin() =>
        Preferences.GetInt("TutorialStep") is not 0 and var step
            ? step == TutorialSteps.Beginning
            : GetUserLocalCacheByName(TutorialKey).ToInt(TutorialSteps.Beginning) == TutorialSteps.Beginning;

    /// <summary>For this device to begin anew. The account itself stays, in a file that only needs its old name back.</summary>
    public void DeletePlayer()
    {
        file.SetAside();
        ClearLocalValue();
    }

    public void ClearLocalValue()
    {
        Preferences.DeleteAll();
        Preferences.Save();
    }

    // The file lies among the downloads, which look as if anybody might delete them. The preferences know the last login's account.
    private XElement? Load()
    {
        if (file.Load() is { } root) return root;
        int id = Preferences.GetText(PlayerIdKey).ToInt();
        string code = AccountCode.Reveal(Preferences.GetText(PlayerID.VerificationCode));
        if (id == 0 || code.Length == 0) return null;
        EngineLog.Warning($"{userInfoPath} is lost; its account comes from the preferences");
        CreateUserLocalCacheOfOldId(id, code);
        return file.Load();
    }

    private void StoreAccount(int userId, string userCode, int tutorialStep)
    {
        var existing = file.Load();

        // An id and its code only work together: without a code, the account that is stored stays whole.
        if (userCode.Length == 0 && existing is not null && Find(existing, CodeKey) is { Value.Length: > 0 })
            return;
        if (existing is null)
            Log.LogInfo($"userInfoPath A:{userInfoPath}");
        else if (IsAnother(existing, userId, userCode))
            file.KeepOld();
        var root = existing ?? NewDocument(tutorialStep);
        Set(root, PlayerIdKey, $"{userId}");
        Set(root, CodeKey, userCode);
        file.Save(root);
        if (existing is null) Log.LogInfo($"userInfoPath B:{userInfoPath}");
    }

    // Every server counts its players from the same id.
    private static bool IsAnother(XElement root, int userId, string userCode) =>
        Find(root, CodeKey) is { Value.Length: > 0 } code
        && (AccountCode.Reveal(code.Value) != userCode || Find(root, PlayerIdKey)?.Value != $"{userId}");

    private static XElement NewDocument(int tutorialStep)
    {
        var unionChoices =
            from team in new[] { "", "PVP", "Arena" }
            from part in new[] { "List", "ShowUnitId" }
            from page in Enumerable.Range(0, 4)
            select $"combSkill{team}{part}0{page}";
        string[] keys =
        [
            PlayerIdKey, CodeKey, .. unionChoices, "gachaMsg", "missionMsg", "shopMsg", "discSortIndex", FightRecordKey,
            "MousicModel", "MousicStyle", HistoryKey, PhrasesKey, ShieldNamesKey, "webViewIds", TutorialKey,
        ];
        var root = new XElement("userInfo", keys.Select(key => new XElement(key, "")));
        Set(root, "discSortIndex", "0");
        Set(root, "MousicModel", "1");
        Set(root, TutorialKey, $"{tutorialStep}");
        return root;
    }

    private static void Set(XElement root, string key, string value)
    {
        if (key == CodeKey && value.Length == 0) return;
        var element = Find(root, key);
        if (element is null) root.Add(element = new XElement(key));
        element.Value = key == CodeKey ? AccountCode.Protect(value) : value;
    }

    private XElement? LoadOrComplain()
    {
        var root = Load();
        if (root is null) Log.Err(FileMissing + userInfoPath);
        return root;
    }

    private static XElement? Require(XElement root, string key)
    {
        var element = Find(root, key);
        if (element is null) Log.Err($"本地用户账号缓存不存在该节点，请确认。。。{key}");
        return element;
    }

    private static XElement? Find(XElement root, string key) =>
        root.Descendants().FirstOrDefault(element => element.Name.LocalName == key);
}
