/*
 * Kinds of boomboxes; loading a saved game drops entries with `None`.
 */
#pragma once

enum class BoomboxType { None, Flower, Fluffy, Unicorn };
