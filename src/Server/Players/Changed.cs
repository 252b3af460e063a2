namespace Yorunami.Server;

/// <summary>What a reply brings up to date on the client.</summary>
[Flags]
internal enum Changed
{
    Nothing = 0,
    Player = 1 << 0,
    Units = 1 << 1,
    Discs = 1 << 2,
    Items = 1 << 3,
    Teams = 1 << 4,
    Progress = 1 << 5,
    Arena = 1 << 6,
    SystemParameters = 1 << 7,
    Everything = ~0,
}
