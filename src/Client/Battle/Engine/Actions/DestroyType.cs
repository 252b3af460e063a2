namespace Yorunami.Client;

/// <summary>How the stage removes a shown effect. All effects have the first value, and nothing depends on it.</summary>
public enum DestroyType
{
    timelyDestroy = 0,
    Add = 1,
    Delete = 2,
}
