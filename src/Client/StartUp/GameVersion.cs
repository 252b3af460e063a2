using System.Globalization;

namespace Yorunami.Client;

/// <summary>Compares the versions that the server announces with the client's own.</summary>
public sealed class GameVersion
{
    private const string OwnVersion = "121.190", ResourcePreference = "GameResourceVersion";

    private string[]? currentVersions, newVersions;

    public bool appUpdate { get; set; }

    /// <summary>The client is newer than the server: a build under review.</summary>
    public bool appCheck { get; set; }

    public bool appOptionalUpdate { get; set; }
    public bool resourcesUpdate { get; set; }
    public bool resourcesOptionalUpdate { get; set; }

    /// <summary>Reads "application.resources"; a third number takes the place of the second.</summary>
    public void Decode(string text)
    {
        EngineLog.Info($"new:{text}  app:{OwnVersion}");
        var parts = text.Split('.');
        if (parts.Length < 2) throw new FormatException($"'{text}' is no version");
        string[] announced = [parts[0], parts[parts.Length > 2 ? 2 : 1]];
        string[] own = [OwnVersion.Split('.')[0], Preferences.GetText(ResourcePreference, "0")];
        var app = Number(announced[0]).CompareTo(Number(own[0]));
        resourcesUpdate = Number(announced[1]) > Number(own[1]);
        (appUpdate, appCheck) = (app > 0, app < 0);
        appOptionalUpdate = resourcesOptionalUpdate = false;
        (currentVersions, newVersions) = (own, announced);
    }

    /// <summary>Adopts the announced versions, once their manifest is stored.</summary>
    public void Save()
    {
        if (newVersions is null) return;
        Preferences.SetText(ResourcePreference, newVersions[1]);
        Preferences.Save();
        currentVersions = newVersions;
    }

    public override string ToString() => currentVersions is null ? OwnVersion : string.Join('.', currentVersions);

    private static long Number(string text) => long.Parse(text, CultureInfo.InvariantCulture);
}
