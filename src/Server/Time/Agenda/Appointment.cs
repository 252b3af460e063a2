namespace Yorunami.Server;

/// <summary>
/// When a deed is due, who does it, and what it is about. The last three mean what the deed makes of them, and may be left out.
/// </summary>
internal sealed record Appointment(long Due, int Who = 0, long Subject = 0, string Note = "");
