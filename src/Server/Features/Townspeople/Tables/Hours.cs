namespace Yorunami.Server;

/// <summary>The four quarters of the day, of which the first begins at five in the morning.</summary>
[Flags]
internal enum Hours
{
    Never = 0,
    Morning = 1,
    Day = 2,
    Evening = 4,
    Night = 8,
}
