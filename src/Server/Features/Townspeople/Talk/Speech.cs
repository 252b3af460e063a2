/*
 * Pairs a line, its words already filled in, with its speaker.
 */
namespace Yorunami.Server;

internal sealed record Speech(Townsperson Speaker, string Text);
