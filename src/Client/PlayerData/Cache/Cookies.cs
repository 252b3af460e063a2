using System.Xml.Linq;

namespace Yorunami.Client;

/// <summary>Keeps the player's account on the device, and choices that the server doesn't store.</summary>
public sealed partial class Cookies : AbsSingleBase<Cookies>
{
    public const string PlayerIdKey = "playerId";

    /// <summary>The key of the tutorial's present step. The next start needs it to know what it has to download.</summary>
    public const string TutorialKey = "isTutorial";

    private const string CodeKey = "verificationCode";
    private const string FileMissing = "读取本地用户账号缓存异常！请检查确认。。。";

    // The tutorial step in the file of a new account. It has a flag for each stage that is still to do. The first login replaces
    // it with the step that the server has for the player, which is TutorialSteps.Beginning.
    private const int NewAccountStep = (int)(TutorialStage.FirstBattle | TutorialStage.Team | TutorialStage.Enhancement
        | TutorialStage.Disc | TutorialStage.SecondBattle | TutorialStage.Mission);

    private readonly CacheFile file = new(FileManage.PathFormat($"userInfo_{ServiceConfigUtil.env}.xml"));

    public string userInfoPath => file.Path;

    /// <summary>The file and its copy. One of them is enough to read the account.</summary>
    internal string[] Files => file.Both;

    public void CreateUserLocalCache(int userId, string userCode) => StoreAccount(userId, userCode, NewAccountStep);

    /// <summary>Stores an account that comes from another device. Its player has finished the tutorial there.</summary>
    public void CreateUserLocalCacheOfOldId(int userId, string userCode) =>
        StoreAccount(userId, userCode, TutorialSteps.Finished);

    /// <summary>The stored value with this key, or an empty text if there is none.</summary>
    public string GetUserLocalCacheByName(string code)
    {
        if (Load() is not { } root)
        {
            Log.Warning(FileMissing + userInfoPath);
            return "";
        }

        string stored = FindOrComplain(root, code)?.Value ?? "";
        if (code != CodeKey) return stored;

        // Earlier versions have stored the account's code in the clear. Writing it again encrypts it.
        if (AccountCode.IsPlain(stored)) WriteInData(CodeKey, stored);
        return AccountCode.Reveal(stored);
    }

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

    public XElement? GetUserElementsByTagName(string code) => LoadOrComplain() is { } root ? FindOrComplain(root, code) : null;

    /// <summary>Whether the device has no account that can be read.</summary>
    public bool IsNewUser() => GetUserLocalCacheByName(CodeKey).Length == 0;

    /// <summary>Whether the device has an account, even if it can't be read.</summary>
    public bool HasAccount => file.Load() is { } root && Find(root, CodeKey) is { Value.Length: > 0 };

    /// <summary>Whether there is an account, but the key that decrypts it is lost.</summary>
    public bool IsLocked => IsNewUser() && HasAccount;

    /// <summary>Whether the player is at the beginning of the tutorial, with its first battle still to come.</summary>
    public bool IsFirstBattleBegin()
    {
        // The preference has the step that the tutorial has reached in this profile. Before the first step it is 0.
        var step = Preferences.GetInt("TutorialStep");
        if (step == 0) step = GetUserLocalCacheByName(TutorialKey).ToInt(TutorialSteps.Beginning);
        return step == TutorialSteps.Beginning;
    }

    /// <summary>
    /// Removes the account from the device. Its file is only renamed, so that it can be restored by hand.
    /// </summary>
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

    // The stored values, or null if there is no account.
    private XElement? Load()
    {
        if (file.Load() is { } root) return root;

        // The file lies among the downloads, so a user may have deleted it with them. But each login also stores the account in
        // the preferences.
        int id = Preferences.GetText(PlayerIdKey).ToInt();
        string code = AccountCode.Reveal(Preferences.GetText(PlayerID.VerificationCode));
        if (id == 0 || code.Length == 0) return null;
        EngineLog.Warning($"{userInfoPath} is lost; its account comes from the preferences");

        // This stores the tutorial as finished. The next login replaces that with the player's step.
        CreateUserLocalCacheOfOldId(id, code);
        return file.Load();
    }

    private void StoreAccount(int userId, string userCode, int tutorialStep)
    {
        if (file.Load() is not { } existing)
        {
            Log.LogInfo($"userInfoPath A:{userInfoPath}");
            SaveAccount(NewDocument(tutorialStep), userId, userCode);
            Log.LogInfo($"userInfoPath B:{userInfoPath}");
            return;
        }

        // Without a code the new account couldn't be used. So the stored account stays as it is.
        var hasStoredCode = Find(existing, CodeKey) is { Value.Length: > 0 };
        if (userCode.Length == 0 && hasStoredCode) return;

        // Only the account changes. The player's choices stay, and the next login replaces the tutorial step.
        if (IsAnotherAccount(existing, userId, userCode)) file.KeepOld();
        SaveAccount(existing, userId, userCode);
    }

    private void SaveAccount(XElement root, int userId, string userCode)
    {
        Set(root, PlayerIdKey, $"{userId}");
        Set(root, CodeKey, userCode);
        file.Save(root);
    }

    private static bool IsAnotherAccount(XElement root, int userId, string userCode)
    {
        if (Find(root, CodeKey) is not { Value.Length: > 0 } code) return false;

        // It isn't enough to compare the ids, since players of different servers can have the same id.
        return AccountCode.Reveal(code.Value) != userCode || Find(root, PlayerIdKey)?.Value != $"{userId}";
    }

    private static XElement NewDocument(int tutorialStep)
    {
        var unionChoices =
            from team in new[] { "", "PVP", "Arena" }
            from part in new[] { "List", "ShowUnitId" }
            from page in Enumerable.Range(0, 4)
            select $"combSkill{team}{part}0{page}";

        // The document has every key from the start, because FindOrComplain logs an error if one is missing.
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
        // Without its code, the stored account would be lost.
        if (key == CodeKey && value.Length == 0) return;

        var element = Find(root, key);
        if (element is null)
        {
            element = new XElement(key);
            root.Add(element);
        }

        element.Value = key == CodeKey ? AccountCode.Protect(value) : value;
    }

    private XElement? LoadOrComplain()
    {
        var root = Load();
        if (root is null) Log.Err(FileMissing + userInfoPath);
        return root;
    }

    private static XElement? FindOrComplain(XElement root, string key)
    {
        var element = Find(root, key);
        if (element is null) Log.Err($"本地用户账号缓存不存在该节点，请确认。。。{key}");
        return element;
    }

    private static XElement? Find(XElement root, string key) =>
        root.Descendants().FirstOrDefault(element => element.Name.LocalName == key);
}
