namespace Grimhold.Content;

/// <summary>One note to play: times in seconds, pitch as a MIDI number (0: an unpitched hit), force from 0 to 1.</summary>
readonly record struct Note(double Start, double Held, int Midi, double Force);
