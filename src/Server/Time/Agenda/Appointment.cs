namespace Yorunami.Server;

/// <summary>When a deed is done, by whom and to what. The deed says what they mean; those of nobody leave them 0.</summary>
internal sealed record Appointment(long Due, int Who = 0, long Subject = 0, string Note = "");
