namespace Yorunami.Server;

/// <summary>The four quarters of the day in which townspeople are awake, from five in the morning.</summary>
[Flags]
internal enum Hours
{
    Never = 0,
    Morning = 1,
    Day = 2,
    Evening = 4,
    Night = 8,
}
