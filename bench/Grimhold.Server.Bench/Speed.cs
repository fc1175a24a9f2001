namespace Grimhold.Server.Bench;

/// <summary>
/// How many requests a server answers in a second, and the processor time that one takes in server and database together. A busy machine
/// spoils the first far more.
/// </summary>
readonly record struct Speed(double Rate, TimeSpan Work);
