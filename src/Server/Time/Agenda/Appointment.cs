namespace Yorunami.Server;

/// <summary>The time for which a deed is booked, and the details that this deed needs.</summary>
/// <param name="Who">The id of the townsperson who does the deed, or 0.</param>
/// <param name="Subject">The id of the player, guild or other thing that the deed is about, or 0.</param>
/// <param name="Note">A text for the deed, such as the topic of what is said.</param>
internal sealed record Appointment(long Due, int Who = 0, long Subject = 0, string Note = "");
