/*
 * Carries a mail's wording; PostOffice.LetterOf fills placeholders such as {0} beforehand.
 */
namespace Yorunami.Server;

internal sealed record Letter(string Title, string Text);
