#pragma once

/// Milliseconds of our own work in the longest frame from the last word of a puzzle to the line
/// that leads on, at its quickest of several puzzles. A puzzle's clue card is open.
double measureResults();
