namespace Yorunami.Server;

/// <summary>A feature in which the townspeople take part.</summary>
internal interface ITownLife
{
    /// <summary>
    /// Called once after each start of the server, when all townspeople have their documents, and before any other deed. The
    /// clock stands at the city's founding. What the feature makes here may exist already, from an earlier start.
    /// </summary>
    void OnTownOpened() { }

    /// <summary>
    /// Called when a townsperson has logged in. Whatever follows should be booked as deeds of its own, so
    /// that each can fail alone.
    /// </summary>
    void OnTownspersonLogin(Townsperson visitor) { }

    /// <summary>
    /// Called before the clock is set back to the present time. Townspeople will live the days after that time again, so whatever
    /// those days have brought them has to be taken back. Persons keep what they have got.
    /// </summary>
    void OnDaysUndone() { }
}
