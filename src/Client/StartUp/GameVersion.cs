using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// Compares the versions that the server announces with those of this client. A version consists of two numbers: that of the
/// program and that of the resources.
/// </summary>
public sealed class GameVersion
{
    private const string OwnVersion = "121.190", ResourcePreference = "GameResourceVersion";
    private const int AppIndex = 0, ResourcesIndex = 1;

    private string[]? currentVersions;
    private string[]? newVersions;

    public bool appUpdate { get; set; }

    /// <summary>Whether the program is newer than the server's, as before a release.</summary>
    public bool appCheck { get; set; }

    /// <summary>Whether the player could do without an update. The server announces no such updates.</summary>
    public bool appOptionalUpdate { get; set; }

    public bool resourcesUpdate { get; set; }

    /// <inheritdoc cref="appOptionalUpdate"/>
    public bool resourcesOptionalUpdate { get; set; }

    /// <summary>Reads the server's version, such as "121.190". If it has three numbers, the second doesn't count.</summary>
    public void Decode(string text)
    {
        EngineLog.Info($"new:{text}  app:{OwnVersion}");
        var parts = text.Split('.');
        if (parts.Length < 2) throw new FormatException($"'{text}' is no version");

        // The version of the client's own resources is the one that Save has stored, not that in OwnVersion.
        string[] announced = [parts[0], parts[parts.Length > 2 ? 2 : 1]];
        string[] own = [OwnVersion.Split('.')[0], Preferences.GetText(ResourcePreference, "0")];
        var appDifference = Number(announced[AppIndex]).CompareTo(Number(own[AppIndex]));
        resourcesUpdate = Number(announced[ResourcesIndex]) > Number(own[ResourcesIndex]);
        appUpdate = appDifference > 0;
        appCheck = appDifference < 0;
        appOptionalUpdate = false;
        resourcesOptionalUpdate = false;
        currentVersions = own;
        newVersions = announced;
    }

    /// <summary>
    /// Stores the announced version of the resources as the client's own. Called when their manifest has been stored.
    /// </summary>
    public void Save()
    {
        if (newVersions is null) return;
        Preferences.SetText(ResourcePreference, newVersions[ResourcesIndex]);
        Preferences.Save();
        currentVersions = newVersions;
    }

    public override string ToString() => currentVersions is null ? OwnVersion : string.Join('.', currentVersions);

    private static long Number(string text) => long.Parse(text, CultureInfo.InvariantCulture);
}
